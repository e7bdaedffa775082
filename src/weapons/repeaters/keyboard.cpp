// Keyboard: it spits a key now and then by itself. The skill is a burst of them, three at a time, and ends in a row of
// hard words.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

// The wielder's side decides when keys fly and what each looks like: stepHeld keeps the time,
// drawKey fills in a Key, and fireKeys carries out the finished list.
class KeyboardGun : public Logic {
public:
    // Everything random about a shot is settled in here before the shown call, so fireKeys draws
    // nothing itself and gives the same picture wherever it runs.
    struct Key {
        Bullet* bullet = nullptr;
        Vec2 from;
        float angle = 0;
        int cap = 0;  // of `_showSprites`
    };

    float _skillTime = 2;
    float _skillCDTime = 4;
    float _bulletTime = 0.15f;
    float _shootInterval = 0.8f;
    float _shootPower = 60;
    float _skillDamage = 0, _nomalDamage = 0;
    std::string _attackAudio;
    std::vector<std::string> _showSprites;
    Ref<Object> _transShot;
    Ref<Pool> _gatlingBullets, _skillCodeList;

private:
    static constexpr float firstWait = 2;
    static constexpr int keysInVolley = 3;
    static constexpr float mostTwist = 10;
    static constexpr Vec2 firstWord{-8, 3}, nextWord{4, 0}, wordFall{0, -4};

    void begin() override {
        // The clock starts below zero, so the first key comes after this wait plus one interval: 2
        // + 0.8 = 2.8 seconds of a running round.
        _tempBulletTime = -firstWait;
        nextKey_ = 0;
    }

    void useSkill() override {
        runSkill(_skillTime, _skillCDTime);
        // Cuts off what is left of the first wait, and drops time saved up at the slower pace.
        _tempBulletTime = 0;
    }

    void skillRanOut() override {
        // The row starts 8 to the left of the wielder and 3 above, and each word lands 4 further
        // right: -8, -4, 0, 4 and so on.
        Vec2 place = body().position() + firstWord;
        for (Bullet* const word : _skillCodeList->all()) {
            shoot(*word, place, wordFall, 0);
            place += nextWord;
        }
        endSkill();
    }

    void stepHeld() override {
        if (!Fighters::roundRuns()) return;
        _tempBulletTime += stepSeconds;
        const float interval = running() ? _bulletTime : _shootInterval;
        // The clock is a sum of rounded steps and may end a hair short of the interval. The
        // quarter step of grace keeps such a shot from coming one step late.
        if (_tempBulletTime < interval - stepSeconds / 4) return;
        // Subtracting, rather than setting to zero, carries the remainder over, so the average
        // pace holds even where the interval is no whole number of steps.
        _tempBulletTime -= interval;
        // One call for a whole volley: three would overtax the line.
        std::vector<Key> keys(running() ? keysInVolley : 1);
        std::ranges::generate(keys, [this] { return drawKey(); });
        const float speed = _shootPower / _gatlingBullets->model->body().mass;
        show<&KeyboardGun::fireKeys>(keys, body().object->right() * speed, running());
    }

    Key drawKey() {
        Random& random = the<Random>();
        const auto& pool = _gatlingBullets->all();
        // Keys are taken from the pool in turn, round and round. The pool must not be empty, since
        // its size is the divisor.
        Key key{pool[nextKey_++ % pool.size()].get(), _transShot->position(), body().angle(),
                random.range(0, int(_showSprites.size()))};
        if (!running()) return key;
        // The square root spreads the keys evenly over a disc of radius 1 instead of crowding them
        // in the middle: a draw of 0.25 gives 0.5, so a quarter of them fall within half the
        // radius, which is a quarter of the area.
        const float away = std::sqrt(random.value());
        key.from += direction(random.range(0.0f, 360.0f)) * away;
        key.angle += random.range(-mostTwist, mostTwist);
        return key;
    }

    // Shown
    void fireKeys(const std::vector<Key>& keys, Vec2 velocity, bool isSkill) {
        for (const Key& key : keys) {
            // The key and its cap come in as arguments, so both are checked before the cap is used
            // as an index. A bad one ends the volley without the sound; those before it in the
            // list have already flown.
            if (!_gatlingBullets->has(*key.bullet) || key.cap < 0 || key.cap >= std::ssize(_showSprites)) return;
            key.bullet->object->below<Sprite>(Among::all)->picture = _showSprites[key.cap];
            // Written at every shot, because the same pooled keys serve both the skill and the
            // slow fire.
            key.bullet->object->need<CollisionWeapon>().DAMAGE = isSkill ? _skillDamage : _nomalDamage;
            key.bullet->OnFire(key.from, velocity, key.angle);
        }
        sound(_attackAudio);
    }

    float _tempBulletTime = 0;
    std::size_t nextKey_ = 0;

    BOOST_DESCRIBE_CLASS(KeyboardGun, (Logic),
                         (_skillTime, _skillCDTime, _bulletTime, _shootInterval, _shootPower, _skillDamage,
                          _nomalDamage, _attackAudio, _showSprites, _transShot, _gatlingBullets, _skillCodeList),
                         (), ())
};
BOOST_DESCRIBE_STRUCT(KeyboardGun::Key, (), (bullet, from, angle, cap))

}  // namespace weapons::logic

struct Keyboard : Game::NewWeaponBase<weapons::logic::KeyboardGun> {};
struct NetworkKeyboard : NetworkWeaponBase<weapons::logic::KeyboardGun> {};
struct FusionKeyboard : FusionWeaponBase<weapons::logic::KeyboardGun> {};
static const weapons::Families<Keyboard, NetworkKeyboard, FusionKeyboard> registered;
