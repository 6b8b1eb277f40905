/*
 * Runs the app's animation triggers in one test component against a mock driver, which records
 * players instead of moving elements. A change to a field of the component makes triggers fire,
 * and `run` turns the recorded players into the time at which each element comes to rest. The
 * mock's log is static, so it is shared by all tests and must be emptied before each change.
 */
import { AnimationDriver } from '@angular/animations/browser';
import { MockAnimationDriver, MockAnimationPlayer } from '@angular/animations/browser/testing';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAnimations } from '@angular/platform-browser/animations';

import * as animations from './animations';

/**
 * The rest object takes in every other export of the module, and each is called without arguments.
 * A new export there must therefore be a function that works with its defaults and returns a
 * trigger.
 */
const { orderByAnimate, getOnlyFadeInAnimation, getSoftHeightAndFadeAnimation, ...onLife } = animations;
const triggers = Object.values(onLife).map((create) => create());

@Component({
  selector: 'animated-blocks',
  changeDetection: ChangeDetectionStrategy.Eager,
  animations: [triggers, getOnlyFadeInAnimation(), getSoftHeightAndFadeAnimation(200), orderByAnimate()],
  template: `
    @if (isShown) {
      <p @SoftHeightAnimation id="soft"></p>
      <p @SoftHeightAndFadeAnimation id="softFade"></p>
      <p [@ngForFade]="animateItems" id="item"></p>
      <p @translateX></p>
      <p @TranslateY></p>
      <p @TranslateYToBottom></p>
      <p @HeightAnimation></p>
      <p @fadeInOut></p>
      <p @accountSliderBackground></p>
      <p @animateChartLayer></p>
      <p [@ngForTranslateX]="animateItems"></p>
      <p @fadeInOutDown></p>
      <p @smoothCollapse></p>
    }
    <p [@fadeIn]="isFaded" id="fade"></p>
    <div [@orderByAnimate]="order"><i class="b"></i><i class="b"></i><i class="n"></i></div>
  `,
})
class AnimatedBlocksComponent {
  isShown = false;
  isFaded = false;
  animateItems = false;
  order = 0;
}

describe('animations', () => {
  /** How long each element moves after a change, by its id. */
  function run(change: (blocks: AnimatedBlocksComponent) => void): Record<string, number> {
    // Drops the players of the first rendering or of an earlier change, which would otherwise
    // count towards this one.
    MockAnimationDriver.log = [];
    change(fixture.componentInstance);
    fixture.detectChanges();

    const times: Record<string, number> = {};
    for (const player of MockAnimationDriver.log as MockAnimationPlayer[]) {
      // An element can have several players, so the latest end counts: with players of 200 ms and
      // of 100 ms after a delay of 200 ms, the result is 300. Elements without an id share the key
      // ''.
      times[player.element.id] = Math.max(times[player.element.id] ?? 0, player.delay + player.duration);
      // The tests are synchronous, so the motion is ended here; otherwise the next change would
      // meet elements that are still moving or leaving.
      player.finish();
    }
    return times;
  }

  let fixture: ReturnType<typeof TestBed.createComponent<AnimatedBlocksComponent>>;

  beforeEach(() => {
    // The mock must come after `provideAnimations()`, as the last provider of a token wins.
    TestBed.configureTestingModule({ providers: [provideAnimations(), { provide: AnimationDriver, useClass: MockAnimationDriver }] });
    fixture = TestBed.createComponent(AnimatedBlocksComponent);
    fixture.detectChanges();
  });

  it('opens and closes blocks with a motion, and shows a new list at once', () => {
    const opened = run((blocks) => (blocks.isShown = true));
    expect(opened).toMatchObject({ soft: 900, softFade: 300 });
    expect(opened['item']).toBeUndefined();

    expect(run((blocks) => (blocks.isShown = false))).toMatchObject({ soft: 300, softFade: 300, item: 300 });
    expect(run((blocks) => (blocks.isShown = blocks.animateItems = true))).toMatchObject({ item: 300 });
  });

  it('fades in by a flag and hides at once', () => {
    expect(run((blocks) => (blocks.isFaded = true))).toEqual({ fade: 300 });
    // Accepts both a player of zero length and no player at all.
    expect(run((blocks) => (blocks.isFaded = false))['fade'] ?? 0).toBe(0);
  });

  it('brings reordered items in one after another', () => {
    run((blocks) => blocks.order++);
    // Reads the log itself, because the items have no id and `run` would merge them into one
    // number. The two "b" items end at 600 and 500, the "n" item at 500.
    const moves = (MockAnimationDriver.log as MockAnimationPlayer[]).map(({ delay, duration }) => delay + duration);
    expect(moves.sort()).toEqual([500, 500, 600]);
  });
});
