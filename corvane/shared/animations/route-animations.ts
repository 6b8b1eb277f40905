import { animate, group, query, style, transition, trigger } from '@angular/animations';

const optional = { optional: true };

/** For the change between the log-in, the PIN and the cabinet: the new page slides over the old one, which moves a little to the left. */
export const slideInAnimation = trigger('routeAnimations', [
  // The first page appears without a motion.
  transition(':enter, "" => *, * => ""', []),
  transition('* <=> *', [
    query(':enter, :leave', style({ position: 'absolute', inset: 0 }), optional),
    query(':enter', style({ transform: 'translateX(100%)', zIndex: 1 }), optional),
    group([
      query(':leave', animate('280ms cubic-bezier(0.2, 0, 0, 1)', style({ transform: 'translateX(-25%)', opacity: 0.6 })), optional),
      query(':enter', animate('280ms cubic-bezier(0.2, 0, 0, 1)', style({ transform: 'none' })), optional),
    ]),
  ]),
]);
