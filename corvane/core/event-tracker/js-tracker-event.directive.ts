import { Directive, HostListener, Input } from '@angular/core';

import { JsTrackerService } from './js-tracker.service';

/** Reports a click on its element. The click doesn't reach the elements around it, or it would count twice. */
@Directive({ selector: '[trackerEvent]' })
export class JsTrackerEventDirective {
  @Input('trackerEvent') customEventName?: string;
  @Input() trackerEventProps?: object;

  constructor(private readonly _tracker: JsTrackerService) {}

  @HostListener('click', ['$event'])
  onClick(event: Event): void {
    if (!this.customEventName) return;
    this._tracker.trackEvent(this.customEventName, this.trackerEventProps);
    event.stopPropagation();
  }
}
