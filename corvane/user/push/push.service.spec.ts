/*
 * Runs the push service against hand-made fakes of the server requests, the active company, the
 * phone's plugin and the app's pauses. The helper create() builds the service, records each
 * request as method, path and body, and listens to token$. The cases can thus compare what the
 * bank was asked with which tokens were announced. They cover waiting for a token, permission,
 * failures, claims to connect a device and the codes in incoming pushes.
 */
import { defer, firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { browserPushEvent } from 'corvane/mobile-native/push/push-messages';
import { PushPluginService } from 'corvane/mobile-native/push/push-plugin.service';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { SetService } from './push.enums';
import { PushService } from './push.service';

describe('PushService', () => {
  const device = { deviceId: 'this', deviceBrand: 'Google', deviceName: 'Pixel', platform: 'android' };

  // The options choose the platform, the user's reply to the permission prompt, the tokens and the
  // server's answer. Default values are made anew at each call, so the token list, which getToken
  // empties, isn't shared between cases.
  function create({ isMobile = true, isAllowed = true, tokens = ['token'], answer = of({ Data: {} }) as Observable<unknown> } = {}) {
    const requests: [string, string, unknown?][] = [];
    const send = (method: string) => (url: string, body?: unknown) => {
      // Cuts the path up to "user/", so the expectations don't depend on the base path.
      requests.push([method, url.replace(/^.*user\//, ''), body]);
      return answer;
    };
    // Hands out the tokens one by one and then empty texts, which stand for a phone that has no
    // token yet.
    const getToken = vi.fn(() => tokens.shift() ?? '');
    const resume = new Subject<void>();
    // Apart from isAllowed on purpose: this is the permission in the phone's settings, which
    // allow() can grant in the middle of a case, while isAllowed is the reply to the prompt.
    let hasPermission = false;
    const allow = () => (hasPermission = true);
    const service = new PushService(
      {
        getLocked: send('GET'),
        putLocked: send('PUT'),
        postLocked: send('POST'),
        deleteLocked: send('DELETE'),
      } as unknown as AuthorizedRequestService,
      { getActiveCompany: () => of({ SubjectId: '7', Id: '1001' }) } as unknown as UserCorporateBaseService,
      {
        hasPermission: () => of(hasPermission),
        requestPermission: () => of(isAllowed),
        // With defer each subscription asks for the next token. A plain of(getToken()) would ask
        // at the call, and a repeated subscription would get the same token again.
        getToken: () => defer(() => of(getToken())),
      } as PushPluginService,
      { isMobile: () => isMobile, getDeviceInfo: () => of(device) } as IPlatformMobileService,
      { resume } as Partial<AppPausesService> as AppPausesService,
    );
    const told: string[] = [];
    // Subscribing here makes the service look for a token before create() returns, so a case must
    // set up its clock first.
    service.token$.subscribe((token) => told.push(token));
    return { allow, getToken, requests, resume, service, told };
  }

  it('asks the phone for its token until there is one, and never again', async () => {
    vi.useFakeTimers();
    const { getToken, service, told } = create({ tokens: ['', '', 'late'] });
    // Just under four seconds the phone has been asked twice, and its empty answers haven't been
    // announced.
    await vi.advanceTimersByTimeAsync(3999);
    expect([getToken.mock.calls.length, told]).toEqual([2, []]);
    // Ten more seconds leave room for further attempts, yet the count stops at three: once "late"
    // has come, getPushToken answers without asking the phone.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await firstValueFrom(service.getPushToken())).toBe('late');
    expect([getToken.mock.calls.length, told[0]]).toEqual([3, 'late']);
    vi.useRealTimers();
  });

  it('gets the token of a user who allows notices later, in the phone’s settings', () => {
    const { allow, resume, told } = create({ isAllowed: false });
    // Coming back to the app without the permission changes nothing. The second return, after
    // allow(), brings the token.
    resume.next();
    expect(told).toEqual([]);
    allow();
    resume.next();
    expect(told).toEqual(['token']);
  });

  it.each([
    ['in a browser', { isMobile: false }],
    ['for a user who wants no notices', { isAllowed: false }],
  ])('asks the bank nothing %s', async (_, options) => {
    const { getToken, requests, service } = create(options);
    expect(await firstValueFrom(service.checkDevice())).toBeUndefined();
    // These calls complete without a value. The default value makes that visible, since
    // firstValueFrom would otherwise reject on an empty stream.
    for (const call of [service.registerDevice(), service.updatePushToken(), service.deleteDevice('')])
      expect(await firstValueFrom(call as Observable<unknown>, { defaultValue: 'nothing' })).toBe('nothing');
    expect([getToken.mock.calls.length, requests]).toEqual([0, []]);
  });

  it('does not take a failure for a status of the device', async () => {
    // The error carries a status that looks valid, and it still must not be read as one. The next
    // answer succeeds, but its status is a number instead of a text and is dropped too.
    const failed = create({ answer: throwError(() => ({ Data: { status: '2' } })) }).service;
    const strange = create({ answer: of({ Data: { status: 500 } }) }).service;
    const good = create({ answer: of({ Data: { status: '2', code: '1' } }) }).service;
    const read = (service: PushService) => firstValueFrom(service.checkDevice());
    expect([await read(failed), await read(strange), await read(good)]).toEqual([undefined, undefined, { status: '2', code: '1' }]);
    // Deleting a device reports true even though the request failed.
    expect(await firstValueFrom(failed.deleteDevice('old'))).toBe(true);
  });

  it('names both devices in a claim', async () => {
    const { requests, service } = create();
    await firstValueFrom(service.setPushService(SetService.ON));
    // The action "1" is SetService.ON. No other device is known here, so the old fields are sent
    // as null and not left out.
    const claim = { action: '1', deviceId: 'this', deviceName: 'Pixel', deviceIdOld: null, deviceNameOld: null };
    expect(requests).toEqual([['POST', 'push/service', claim]]);
  });

  it('finds the codes in pushes and reports each push that has a name', () => {
    // Every report fails here, which must not stop the stream of codes: the messages after the
    // first are still read.
    const { requests, service } = create({ answer: throwError(() => 'away') });
    const codes: string[] = [];
    const listening = service.catchCode().subscribe((code) => codes.push(code));
    const messages = [
      { 'velmora.body': 'Код 0417. Никому не сообщайте', body: 'Код 1111. Никому не сообщайте', 'velmora.id': 'a', id: 'b' },
      { body: 'Документ 12, код 3456. Никому не сообщайте', id: 'c' },
      { body: 'Код 5555' },
      { id: 'd' },
    ];
    // Events are dispatched synchronously, so all the codes and reports are there when the loop
    // ends.
    for (const detail of messages) window.dispatchEvent(new CustomEvent(browserPushEvent, { detail }));
    listening.unsubscribe();
    expect(codes).toEqual(['0417', '12', '', '']);
    // The third message has no id and isn't reported, while the fourth has no text but is. The
    // time is in UTC with milliseconds.
    expect(requests.map(([, , body]) => body)).toEqual(
      ['a', 'c', 'd'].map((msgId) => ({ msgId, status: 'Deliver', dateTime: expect.stringMatching(/^\d{4}-\d\d-\d\dT[\d:]+\.\d{3}Z$/) })),
    );
  });
});
