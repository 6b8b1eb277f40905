/*
 * Builds trigger definitions that components list in their `animations` and templates use by the
 * name given to `trigger`, which often differs from the function's name. Most triggers react to an
 * element being added or removed; a few are bound to a value and react to its change. Within a
 * trigger Angular takes the first transition that matches, so their order matters. A style before
 * `animate` is applied at once as the start, and the one inside it is the target.
 */
import { animate, AnimationTriggerMetadata, group, query, stagger, style, transition, trigger } from '@angular/animations';

/**
 * All animations of the app, so that they have the same durations and easings. Height animations are for blocks without a padding or margin
 * of their own.
 */

const shown = style({ opacity: 1 });
const hidden = style({ opacity: 0 });

/**
 * Percentages in a translation refer to the element's own size, so it slides in from one full
 * width to the right and leaves the same way.
 */
export function getTranslateXAnimation(): AnimationTriggerMetadata {
  const inside = style({ transform: 'translateX(0)', opacity: 1 });
  const outside = style({ transform: 'translateX(100%)', opacity: 0 });
  return trigger('translateX', [
    transition(':enter', [outside, animate(500, inside)]),
    transition(':leave', [inside, animate(500, outside)]),
  ]);
}

export function getTranslateYAnimation(): AnimationTriggerMetadata {
  const inside = style({ transform: 'TranslateY(0)' });
  const below = style({ transform: 'TranslateY(100%)' });
  return trigger('TranslateY', [transition(':enter', [below, animate(300, inside)]), transition(':leave', [inside, animate(300, below)])]);
}

/**
 * `shift` is both where the element comes from and where it goes. A negative value lies above its
 * place: with -50% it comes down by half its height.
 */
export function getTranslateYToBottomAnimation(shift = '-50%'): AnimationTriggerMetadata {
  const inside = style({ transform: 'TranslateY(0)', opacity: 1 });
  const shifted = style({ transform: `TranslateY(${shift})`, opacity: 0 });
  return trigger('TranslateYToBottom', [
    transition(':enter', [shifted, animate(300, inside)]),
    transition(':leave', [inside, animate(300, shifted)]),
  ]);
}

/**
 * The motion always runs to or from 500px, whatever the block's height. A block of 200px is fully
 * open after about 400 of the 1000 ms, and when closing it starts to shrink after about 600 ms. A
 * block above 500px is cut off there until the motion ends.
 */
export function getHeightAnimation(): AnimationTriggerMetadata {
  return trigger('HeightAnimation', [
    transition(':enter', [style({ maxHeight: 0, overflow: 'hidden' }), animate(1000, style({ maxHeight: '500px' }))]),
    transition(':leave', [style({ maxHeight: '500px', overflow: 'hidden' }), animate(1000, style({ maxHeight: 0 }))]),
  ]);
}

export function getFadeInAnimation(time = 300): AnimationTriggerMetadata {
  // Leaving has no start style, so the fade begins at the opacity that the element has at that
  // moment.
  return trigger('fadeInOut', [transition(':enter', [hidden, animate(time, shown)]), transition(':leave', [animate(time, hidden)])]);
}

/** For an element that stays and has a flag. When the flag becomes false, the element disappears at once. */
export function getOnlyFadeInAnimation(time = 300): AnimationTriggerMetadata {
  // An element created with the flag already true matches neither transition, as its former state
  // is void and not false. It is shown without a fade.
  return trigger('fadeIn', [transition('false => *', [hidden, animate(time, shown)]), transition('* => false', [animate(0, hidden)])]);
}

/**
 * Opening runs to a maximum height of 500px in three times `time`, 900 ms by default, so a lower
 * block stops growing before that. Closing starts from the real height, which '*' measures, and so
 * needs only `time`.
 */
export function getSoftHeightAnimation(time = 300): AnimationTriggerMetadata {
  return trigger('SoftHeightAnimation', [
    transition(':enter', [
      style({ maxHeight: 0, overflow: 'hidden' }),
      animate(`${3 * time}ms ease-in-out`, style({ maxHeight: '500px' })),
    ]),
    transition(':leave', [style({ height: '*', overflow: 'hidden' }), animate(`${time}ms ease-in-out`, style({ height: 0 }))]),
  ]);
}

/** First makes space for the block and then fades it in. */
export function getSoftHeightAndFadeAnimation(time = 300): AnimationTriggerMetadata {
  const first = `${time}ms ease-in-out`;
  // The second value is a delay, so this step starts when the first one ends. With a `time` of 200
  // it runs from 200 to 300 ms, and either direction takes one and a half times `time` in all. On
  // leaving, height and opacity already go to 0 in the first step.
  const second = `${time / 2}ms ${time}ms ease-in-out`;
  return trigger('SoftHeightAndFadeAnimation', [
    transition(':enter', [
      style({ height: 0, overflow: 'hidden', opacity: 0 }),
      group([animate(first, style({ height: '*', opacity: 0 })), animate(second, shown)]),
    ]),
    transition(':leave', [
      style({ height: '*', overflow: 'hidden', opacity: 1 }),
      group([animate(first, style({ height: 0, opacity: 0 })), animate(second, style({ height: 0 }))]),
    ]),
  ]);
}

export function getAccountSliderBackground(): AnimationTriggerMetadata {
  return trigger('accountSliderBackground', [
    transition(':enter', [hidden, animate(1500, shown)]),
    transition(':leave', [animate(800, hidden)]),
  ]);
}

/**
 * Leaving waits for 300 ms, as long as a new layer needs to fade in. If one layer replaces
 * another, the old one stays visible behind it until then and is gone after 800 ms.
 */
export function getAnimateChartLayer(): AnimationTriggerMetadata {
  return trigger('animateChartLayer', [
    transition(':enter', [hidden, animate(300, shown)]),
    transition(':leave', [animate('500ms 300ms cubic-bezier(0.93, 0.1, 0.42, 0.91)', hidden)]),
  ]);
}

/** For the items of a list. When bound to false, the items that are there from the start don't move. */
export function getNgForFadeAnimate(): AnimationTriggerMetadata {
  // The empty transition must stand before 'void => *', which also matches false. Removal is
  // animated whatever the bound value is.
  return trigger('ngForFade', [
    transition('* => void', [animate(300, hidden)]),
    transition('void => false', []),
    transition('void => *', [hidden, animate(300, shown)]),
  ]);
}

export function getNgForTranslateXAnimate(): AnimationTriggerMetadata {
  const inside = style({ transform: 'translateX(0)', opacity: 1 });
  const outside = style({ transform: 'translateX(100%)', opacity: 0 });
  return trigger('ngForTranslateX', [
    transition('* => void', [inside, animate(500, outside)]),
    transition('void => false', []),
    transition('void => *', [outside, animate(500, inside)]),
  ]);
}

export function getFadeInOutDownAnimation(): AnimationTriggerMetadata {
  const below = style({ opacity: 0, transform: 'translateY(100%)' });
  return trigger('fadeInOutDown', [
    transition(':enter', [below, animate(300, style({ opacity: 1, transform: 'translateY(0%)' }))]),
    transition(':leave', [animate(300, below)]),
  ]);
}

/** For a reordered list: items that move up (class "b") and down (class "n") arrive one after another. */
export function orderByAnimate(): AnimationTriggerMetadata {
  // `shift` is where an item starts, relative to its new place. A negative `delay` reverses the
  // order: of two items with -100 the last starts at once and the first after 100 ms, so they
  // arrive after 500 and 600 ms.
  const move = (shift: string, delay: number) => [
    style({ transform: `translateY(${shift})`, opacity: 0 }),
    stagger(delay, [animate('500ms cubic-bezier(0.35, 0, 0.25, 1)', style('*'))]),
  ];
  // Any change of the bound value starts this, so a counter will do. The classes must be set by
  // the time the change is rendered, as the queries look for them then. Without `optional`, a
  // query that finds no item would throw an error.
  return trigger('orderByAnimate', [
    transition('* => *', [
      group([query('.b', move('200px', -100), { optional: true }), query('.n', move('-200px', 100), { optional: true })]),
    ]),
  ]);
}

/**
 * Animates to and from the real height, so content of any height fits. Overflow stays hidden
 * during the motion, as the content would otherwise stick out of the smaller block.
 */
export function getSmoothCollapseAnimation(time = 300): AnimationTriggerMetadata {
  return trigger('smoothCollapse', [
    transition(':enter', [
      style({ height: 0, opacity: 0, overflow: 'hidden' }),
      animate(`${time}ms ease-out`, style({ height: '*', opacity: 1, overflow: 'visible' })),
    ]),
    transition(':leave', [style({ overflow: 'hidden' }), animate(`${time}ms ease-in`, style({ height: 0, opacity: 0 }))]),
  ]);
}
