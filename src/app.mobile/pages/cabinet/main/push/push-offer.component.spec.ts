/*
 * Checks when a device status leads to an alert, and that one reported while the page is left
 * waits for the return.
 */
import { NEVER, of } from 'rxjs';

import { PushOfferComponent } from './push-offer.component';

describe('the offer of push notices', () => {
  // The stubbed take emits at once, so an alert is shown before checkDeviceStatus returns.
  const create = () => new PushOfferComponent({ token$: NEVER } as never, { take: () => of(undefined) } as never);

  // Only the text 'false' in enterAfter lets an offer through; a missing value blocks it.
  it.each([
    [{ status: '2', enterAfter: 'false', code: '1' }, ['1']],
    [{ status: '0', enterAfter: 'false', code: '2' }, []],
    [{ status: '2', enterAfter: 'true', code: '2' }, []],
    [{ status: '2', code: '2' }, []],
    [undefined, []],
  ])('for a device with %j shows the alert %j', (device, expected) => {
    const shown: (string | undefined)[] = [];
    create().checkDeviceStatus(device, { showDeviceAlert: (code) => shown.push(code) });
    expect(shown).toEqual(expected);
  });

  it('keeps an offer until the user is back', () => {
    const shown: (string | undefined)[] = [];
    const settings = { showDeviceAlert: (code?: string) => shown.push(code), checkPushSettings: () => undefined };
    const offer = create();
    // Nothing is rendered here, so the view query stays empty and enter would find no settings.
    Object.assign(offer, { _settings: settings });
    offer.leave();
    offer.checkDeviceStatus({ status: '2', enterAfter: 'false', code: '1' }, settings);
    expect(shown).toEqual([]);
    offer.enter();
    // The first return uses up the kept offer, so the second only calls checkPushSettings.
    offer.enter();
    expect(shown).toEqual(['1']);
  });
});
