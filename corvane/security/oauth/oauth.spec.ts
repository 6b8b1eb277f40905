import { HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NEVER, Observable, of, Subject } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { HTTP_SERVICE } from 'corvane/core/http-requests/http-service';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { IdentityEndPoints } from './identity.end-points';
import { IdentityRequestService } from 'corvane/other-front-ends/security/oauth/identity-request.service';
import { OAuthBaseService } from './oauth-base.service';
import { OAuthMobileService } from './oauth-mobile.service';
import { OAuthModuleOptions } from './oauth-module.options';
import { OAuthRequestService } from './oauth-request.service';

keepOptions(OAuthModuleOptions.Instance);

describe('log-in at the identity service', () => {
  const bankHost = 'https://banking.example';
  let sent: { url: string; body: string; bearer: string | null; answer: Subject<HttpResponse<unknown>> }[];
  let stored: UserCredentials | undefined;
  let pages: Subject<{ url: string }>;
  /** The token that this window knows. */
  let known: UserCredentials;

  const answer = (index: number, body: unknown) => {
    sent[index].answer.next(new HttpResponse({ status: 200, body }));
    sent[index].answer.complete();
  };
  const refuse = (index: number, status: number) => sent[index].answer.error(new HttpErrorResponse({ status, error: {} }));
  const listen = (request: Observable<unknown>) => {
    const heard: unknown[] = [];
    request.subscribe({ next: (value) => heard.push(value), error: (error) => heard.push(error) });
    return heard;
  };

  beforeEach(() => {
    sent = [];
    stored = { login: 'demo', accessToken: 'old', refreshToken: 'refresh' };
    pages = new Subject();
    known = {};
    OAuthModuleOptions.setOptions({ webBankingAddress: bankHost });
    const transport = {
      request: (url: string, _method: string, body: string, headers?: HttpHeaders) =>
        new Observable((caller) => {
          const reply = new Subject<HttpResponse<unknown>>();
          sent.push({ url, body, bearer: headers?.get('Authorization') ?? null, answer: reply });
          return reply.subscribe(caller);
        }),
    };
    const credentials = {
      errorEvent: NEVER,
      token$: {
        get value() {
          return known;
        },
      },
      get: () => of(stored && { ...stored }),
      set: (fields: UserCredentials) => of((stored = { ...stored, ...fields })),
      update: (record: UserCredentials) => of((stored = record)),
      clear: () => of((stored = undefined)),
    };
    TestBed.configureTestingModule({
      providers: [
        OAuthMobileService,
        { provide: OAuthBaseService, useExisting: OAuthMobileService },
        { provide: HTTP_SERVICE, useValue: transport },
        { provide: UserCredentialsService, useValue: credentials },
        {
          provide: ISecurityStorageService,
          useValue: { isSecurityStorage: () => of(true), set: () => of(undefined), get: () => of('verifier') },
        },
        { provide: IModalService, useValue: {} },
        { provide: IPlatformMobileService, useValue: { isMobile: () => true } },
        { provide: LinkOpenerService, useValue: { openInApp: () => ({ on: () => pages, close: () => pages.complete() }) } },
        { provide: Router, useValue: { navigateByUrl: vi.fn() } },
      ],
    });
  });

  it('renews an expired token once for all requests, and repeats each of them', () => {
    const request = TestBed.inject(OAuthRequestService);
    const heard = [listen(request.get('accounts')), listen(request.get('cards'))];
    refuse(0, 401);
    refuse(1, 401);
    expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(['accounts', 'cards', 'token']);

    answer(2, { access_token: 'new' });
    expect(sent.slice(3).map(({ url, bearer }) => [url, bearer])).toEqual([
      ['accounts', 'Bearer new'],
      ['cards', 'Bearer new'],
    ]);
    expect(stored).toMatchObject({ accessToken: 'new', refreshToken: 'refresh' });

    answer(3, ['account']);
    refuse(4, 401);
    expect(heard).toMatchObject([[{ Data: ['account'] }], [{ StatusCode: 401 }]]);
    expect(sent).toHaveLength(5);
  });

  it('uses the token that another window has renewed', () => {
    const heard = listen(TestBed.inject(OAuthRequestService).get('accounts'));
    known = { accessToken: 'old' };
    stored = { ...stored, accessToken: 'of the other window' };
    refuse(0, 401);
    expect(sent[1]).toMatchObject({ url: 'accounts', bearer: 'Bearer of the other window' });
    answer(1, ['account']);
    expect(heard).toMatchObject([{ Data: ['account'] }]);
  });

  it('drops a renewed token after the log-out', () => {
    TestBed.inject(IdentityRequestService).refreshToken().subscribe();
    stored = undefined;
    answer(0, { access_token: 'late' });
    expect(stored).toBeUndefined();
  });

  it.each([
    ['ends the session when it refuses', 400, true],
    ['leaves it alone when it is away', 503, false],
  ])('%s to renew a token', (_, status, isOver) => {
    const heard = listen(TestBed.inject(OAuthRequestService).get('accounts'));
    refuse(0, 401);
    refuse(1, status);
    expect(heard.map((error) => error instanceof NotAuthorizedErrorModel)).toEqual([isOver]);
  });

  it('lets a password grant wait for a running renewal before it is sent', () => {
    const identity = TestBed.inject(IdentityRequestService);
    identity.refreshToken().subscribe();
    identity.getLPToken({ login: 'director', password: 'secret' }).subscribe();
    expect(sent).toHaveLength(1);

    answer(0, { access_token: 'of demo' });
    expect(sent[1]).toMatchObject({ url: IdentityEndPoints.Token, body: expect.stringContaining('username=director') });
    answer(1, { access_token: 'of director' });
    expect(stored?.accessToken).toBe('of director');
  });

  it.each([
    ['the redirect', `${bankHost}/account/callback?code=1`, ['/account/callback?code=1']],
    ['a page that only names the redirect', `https://identity.example/auth?redirect_uri=${bankHost}/account/callback`, []],
    ['a host that only begins like the bank’s', `${bankHost}.evil.example/account/callback?code=1`, []],
    ['another page of the bank', `${bankHost}/sorry`, ['/sorry']],
    ['a page of an identity service on the bank’s host', `${bankHost}/sign-in/1`, [], bankHost],
    ['the redirect of such a service', `${bankHost}/account/callback?code=1`, ['/account/callback?code=1'], bankHost],
  ])('recognises %s', async (_, url, expected, identity = 'https://identity.example') => {
    const opened: string[] = [];
    const service = TestBed.inject(OAuthMobileService);
    Object.assign(service, {
      openPage: (address: string) => opened.push(address),
      getAuthLink: async () => `${identity}/auth`,
    });
    await service.openKeycloakLoginPage();
    pages.next({ url });
    expect(opened).toEqual(expected);
  });
});
