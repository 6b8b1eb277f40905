/*
 * Checks the directive with a replaced tracker service, and then the service itself with a
 * replaced script on the window.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { JsTrackerEventDirective } from './js-tracker-event.directive';
import { JsTrackerOptions } from './js-tracker.options';
import { JsTrackerService } from './js-tracker.service';
import { keepOptions } from 'corvane/core/options/keep-options.testing';

keepOptions(JsTrackerOptions.Instance);

/**
 * The outer handler shows whether a click got past the button.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [JsTrackerEventDirective],
  template: `<div role="presentation" (click)="outer()"><button [trackerEvent]="name" [trackerEventProps]="{ tab: 1 }">x</button></div>`,
})
class TabComponent {
  name = '';
  outer = vi.fn();
}

describe('the event tracker', () => {
  // With a name the click is reported and stopped, so the outer element gets 0 clicks; with an
  // empty name nothing is reported and the click travels on.
  it.each([
    ['TabHistory', [['TabHistory', { tab: 1 }]], 0],
    ['', [], 1],
  ])('counts a click once: "%s"', (name, events, outerClicks) => {
    const trackEvent = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: JsTrackerService, useValue: { trackEvent } }] });
    const fixture = TestBed.createComponent(TabComponent);
    // Set before the first change detection, so that the directive has the name when the click
    // comes.
    fixture.componentInstance.name = name;
    fixture.detectChanges();
    fixture.nativeElement.querySelector('button').click();

    expect(trackEvent.mock.calls).toEqual(events);
    expect(fixture.componentInstance.outer).toHaveBeenCalledTimes(outerClicks);
  });

  it('starts its script once, for a project only, and survives its failures', async () => {
    const init = vi.fn();
    // Only the first call throws; the second must still get through.
    const track = vi.fn().mockImplementationOnce(() => {
      throw new Error('tracker');
    });
    window.jsTracker = { init, track };
    const service = new JsTrackerService();
    service.trackEvent('without a project');
    JsTrackerOptions.setOptions({ hash: 'project', bufferSize: 0 });
    service.trackEvent('first');
    service.trackEvent('second', { a: 1 });
    // The calls may come after trackEvent has returned. The event sent without a project isn't
    // among the two.
    await vi.waitFor(() => expect(track).toHaveBeenCalledTimes(2));

    // One init serves both events, and the buffer size of 0 arrives as 10.
    expect(init.mock.calls).toEqual([[expect.objectContaining({ hash: 'project', bufferSize: 10 })]]);
    expect(track.mock.lastCall).toEqual([expect.objectContaining({ name: 'second', properties: { a: 1 } })]);
    // The window outlives this test, so the replaced script has to go.
    delete window.jsTracker;
  });
});
