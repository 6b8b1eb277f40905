import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { EndPoints } from 'corvane/app/app.end-points';
import { SessionEndPoints } from 'corvane/app/session.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { PasswordRenewalService } from 'corvane/security/password/password-renewal.service';
import { PinSessionService } from 'corvane/security/pin/pin-session.service';
import { EndedSessionService } from './ended-session.service';

keepOptions(EndPoints);
keepOptions(AppSettings.Instance);

describe('EndedSessionService', () => {
  const refusal = (status = 401, url = 'https://bank.test/accounts') => ErrorModel.safeCast(new HttpErrorResponse({ status, url }));
  const tasks = () => TestBed.inject(RunningTaskContainer);
  let restore: ReturnType<typeof vi.fn<() => Observable<void>>>;
  const leave = vi.fn(() => {
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    return throwError(() => 'left');
  });
  let session: Pick<PinSessionService, 'stage' | 'restore' | 'leave'>;
  let pin: { IsPinOpen: boolean };
  let rerun: ReturnType<typeof vi.fn<() => Observable<ResponseModel>>>;

  /** Sends a request that the bank refuses, and yields whether it was answered the second time or finally refused. */
  function ask(error = refusal()): Promise<string> {
    return firstValueFrom(TestBed.inject(EndedSessionService).handleError(error, rerun, tasks().Owner.session)).then(
      () => 'answered',
      (failure) => (failure === error ? 'refused' : 'failed'),
    );
  }

  const nextWindow = new Subject<unknown>();
  let hasNewPassword = false;

  beforeEach(() => {
    hasNewPassword = false;
    EndPoints.Ping = 'rest/ping';
    restore = vi.fn(() => of(tasks().startSession()));
    session = { restore, leave };
    rerun = vi.fn(() => of(new ResponseModel()));
    pin = { IsPinOpen: false };
    TestBed.configureTestingModule({
      providers: [
        { provide: PinSessionService, useValue: session },
        { provide: IModalService, useValue: pin },
        { provide: BroadcastService, useValue: { messages$: nextWindow } },
        { provide: PasswordRenewalService, useValue: { renewExpired: () => of(hasNewPassword) } },
      ],
    });
    TestBed.inject(EndedSessionService);
    TestBed.inject(GlobalEventService).authorizationEvent();
  });

  it('repeats requests that were refused because of an expired password when there is a new one', async () => {
    hasNewPassword = true;
    expect([await ask(refusal(403)), await ask(refusal(403, 'https://bank.test/rest/ping'))]).toEqual(['answered', 'refused']);
  });

  it('waits while the user passes the second factor in another window', async () => {
    nextWindow.next({ isLogIn: true, login: 'demo', awaitsFactor: true });
    const answer = ask();
    expect(rerun).not.toHaveBeenCalled();
    nextWindow.next({ isLogIn: true, login: 'demo', awaitsFactor: false });
    expect([await answer, restore.mock.calls.length]).toEqual(['answered', 0]);
  });

  it('keeps waiting when the user cancels there, and repeats nothing for another user', async () => {
    nextWindow.next({ isLogIn: true, login: 'demo', awaitsFactor: true });
    nextWindow.next({ hasGivenUp: true, login: 'demo' });
    const answer = ask();
    nextWindow.next({ isLogIn: true, login: 'director' });
    expect(rerun).not.toHaveBeenCalled();
    nextWindow.next({ isLogIn: true, login: 'demo' });
    expect([await answer, restore.mock.calls.length]).toEqual(['answered', 0]);
  });

  it('repeats the request when a new session is open', async () => {
    expect(await ask()).toBe('answered');
    expect(restore).toHaveBeenCalledOnce();
  });

  it('makes new requests wait while the next session is being opened, but not those that open it', async () => {
    const opened = new Subject<void>();
    restore.mockReturnValue(opened);
    session.stage = 'opening';
    const answer = ask();
    expect(await ask(refusal(401, `https://bank.test/${SessionEndPoints.Login}`))).toBe('refused');
    tasks().startSession();
    opened.next();
    expect(await answer).toBe('answered');
  });

  it('waits for the next right PIN when no session could be opened after the first', async () => {
    const events = TestBed.inject(GlobalEventService);
    events.pinAuthorized(false);
    pin.IsPinOpen = true;
    restore.mockReturnValueOnce(throwError(() => new ErrorModel()));
    const answer = ask();
    events.pinAuthorized(true);
    expect(restore).toHaveBeenCalledOnce();
    events.pinAuthorized(true);
    expect(await answer).toBe('answered');
  });

  it('opens no session while the PIN is needed', async () => {
    const events = TestBed.inject(GlobalEventService);
    events.pinAuthorized(false);
    const answer = ask();
    expect(restore).not.toHaveBeenCalled();
    events.pinAuthorized(true);
    expect(await answer).toBe('answered');
  });

  it('ends a session of the identity service only once, even if several requests are refused', async () => {
    AppSettings.setOptions({ authType: AuthTypes.OAuth });
    const error = new NotAuthorizedErrorModel();
    expect([await ask(error), await ask(error)]).toEqual(['failed', 'refused']);
    expect(leave).toHaveBeenCalledExactlyOnceWith(error);
    expect(restore).not.toHaveBeenCalled();
  });

  it.each<[string, () => unknown, ErrorModel]>([
    ['another refusal', () => {}, refusal(403)],
    ['the ping, which every opening asks for', () => {}, refusal(401, 'https://bank.test/rest/ping')],
    ['a log-in', () => TestBed.inject(GlobalEventService).unauthorizationEvent(), refusal()],
    ['what a session that is just being opened asks for', () => (session.stage = 'settling'), refusal()],
  ])('leaves %s alone', async (_, prepare, error) => {
    prepare();
    expect(await ask(error)).toBe('refused');
    expect(restore).not.toHaveBeenCalled();
  });

  it.each<[string, () => Observable<void>]>([
    ['the session lives: the bank has another reason', () => of(undefined)],
    ['the bank can’t be reached', () => throwError(() => new ErrorModel())],
  ])('repeats nothing when %s', async (_, outcome) => {
    restore.mockImplementation(outcome);
    expect(await ask()).toBe('refused');
    expect(rerun).not.toHaveBeenCalled();
  });
});
