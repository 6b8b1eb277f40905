import { TestBed } from '@angular/core/testing';
import { firstValueFrom, NEVER, Observable, of, Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { DataService } from 'corvane/core/storage/data.service';
import { OAuthBaseService } from 'corvane/security/oauth/oauth-base.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { UserModuleOptions } from './models/user-module.options';
import { provideUser } from './provide-user';
import { UserCorporateBaseService } from './user-corporate-base.service';
import { UserCorporateService } from './user-corporate.service';

keepOptions(UserModuleOptions.Instance);

interface Request {
  url: string;
  options?: RequestOptionsArgs;
  /** The company for which it was sent. */
  company: string;
  answer: Subject<{ Data: unknown }>;
}

const companies = {
  company: [
    { id: 'C', name: 'ООО «Вишня»', needsApproval: 'true' },
    { id: 'A', name: 'ООО «Арбуз»', active: 'true' },
    { id: 'B', name: 'ООО «Берёза»' },
  ],
};

describe('UserCorporateService', () => {
  let user: UserCorporateService;
  let data: DataService;
  let requests: Request[];
  let stored: Map<string, unknown>;

  const send = (url: string, options?: RequestOptionsArgs) => {
    const answer = new Subject<{ Data: unknown }>();
    requests.push({ url, options, company: data.getPersonalKey(), answer });
    return answer;
  };
  const reply = (Data: unknown, request = requests.at(-1)!) => {
    request.answer.next({ Data });
    request.answer.complete();
  };
  /** Collects everything that the stream emits, and its end. */
  const listen = (stream: Observable<unknown>) => {
    const heard: unknown[] = [];
    stream.subscribe({ next: (value) => heard.push(value), error: (error) => heard.push(error), complete: () => heard.push('end') });
    return heard;
  };
  const load = () => {
    user.getAllCompanies(true).subscribe();
    reply(companies);
  };

  beforeEach(() => {
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    requests = [];
    stored = new Map();
    const withBody = (url: string, _body?: unknown, options?: RequestOptionsArgs) => send(url, options);
    const server = { getLocked: send, put: withBody, postLocked: withBody, putLocked: withBody, onRequest$: NEVER };
    const storage = {
      get: (key: string) => of(stored.get(key)),
      set: (key: string, value: unknown) => of(void stored.set(key, value)),
      remove: (key: string) => of(void stored.delete(key)),
    };
    TestBed.configureTestingModule({
      providers: [
        provideUser(),
        { provide: AnonymusRequestService, useValue: server },
        { provide: AuthorizedRequestService, useValue: server },
        { provide: IModalService, useValue: {} },
        { provide: ISecurityStorageService, useValue: storage },
        { provide: OAuthBaseService, useValue: {} },
      ],
    });
    UserModuleOptions.setOptions({ basic: { specifyGetActiveCompany: false } });
    data = TestBed.inject(DataService);
    user = TestBed.inject(UserCorporateService);
  });

  it('is one instance under all its names', () => {
    expect(TestBed.inject(UserBaseService)).toBe(user);
    expect(TestBed.inject(UserCorporateBaseService)).toBe(user);
  });

  it('keeps the companies whose documents the user only approves apart, and acts for the active one', async () => {
    const fresh = firstValueFrom(user.getAllCompanies());
    reply(companies);
    expect((await fresh).map(({ Id }) => Id)).toEqual(['C', 'A', 'B']);
    expect(data.getPersonalKey()).toBe('A');
    expect(stored.get('VISIRED_COMPANIES_LIST')).toEqual(['C']);

    expect((await firstValueFrom(user.getAllCompanies())).map(({ Id }) => Id)).toEqual(['A', 'B', 'C']);
    expect(requests).toHaveLength(1);
  });

  it.each([
    ['C', 'A'],
    ['B', 'B'],
  ])('when the bank begins with company %s, the user goes on with %s', (begun, expected) => {
    user.getAllCompanies(true).subscribe((all) => listen(user.enterOwnCompany(all)));
    reply({ company: companies.company.map((company) => ({ ...company, active: String(company.id === begun) })) });
    expect(data.getPersonalKey()).toBe(expected);
  });

  it.each([
    ['no companies for an empty answer', undefined, [[], 'end']],
    ['a failure for an answer without a list', {}, [expect.any(ErrorModel)]],
  ])('gives %s', (_, answer, expected) => {
    const heard = listen(user.getAllCompanies());
    reply(answer);
    expect(heard).toEqual(expected);
  });

  it('asks beside the list which company is active when told so', async () => {
    load();
    UserModuleOptions.setOptions({ basic: { specifyGetActiveCompany: true } });
    const marked = firstValueFrom(user.getCompanies());
    reply({ id: 'B', name: 'ООО «Берёза»' });
    expect((await marked).filter(({ Active }) => Active).map(({ Id }) => Id)).toEqual(['B']);
    expect(await firstValueFrom(user.getCompanies(false, true))).toBe(await marked);
    expect(requests).toHaveLength(2);
  });

  it('switches the app first, then the server, and emits the company change at the end', () => {
    load();
    const switched = listen(TestBed.inject(GlobalEventService).onCompanyChange());
    sessionStorage.setItem('showConfirm', '1');
    const change = user.changeCompany('B');
    expect(data.getPersonalKey()).toBe('B');
    expect(requests).toHaveLength(1);

    change.subscribe();
    expect(requests[1]).toMatchObject({ url: expect.stringMatching(/company\/B$/), company: 'B' });
    expect(switched).toEqual([]);
    reply({});
    expect(switched).toEqual(['B']);
    expect(user.Companies.filter(({ Active }) => Active).map(({ Id }) => Id)).toEqual(['B']);
    expect(sessionStorage.getItem('showConfirm')).toBeNull();
  });

  it('returns to the company that the server still has when it refuses the last switch', () => {
    load();
    listen(user.changeCompany('B'));
    const heard = listen(user.changeCompany('C'));
    const [, toB, toC] = requests;
    toB.answer.error(new ErrorModel());
    expect(data.getPersonalKey()).toBe('C');
    toC.answer.error(new ErrorModel());
    expect(data.getPersonalKey()).toBe('A');
    expect(heard).toEqual([expect.any(ErrorModel)]);
  });

  it('never keeps the organisation or the employee of a company that the user has left', () => {
    load();
    const late = listen(user.getOrganization());
    listen(user.getEmployee());
    const [, organization, employee] = requests;
    listen(user.changeCompany('B'));
    reply({ fullName: 'Арбуз' }, organization);
    reply({ fullName: 'Анна' }, employee);
    expect(late).toEqual([expect.objectContaining({ FullName: 'Арбуз' }), 'end']);
    expect([user.Organization, user.Employee, user.userOrganization$.value]).toEqual([undefined, undefined, null]);
  });

  it.each<[string, () => Observable<unknown>]>([
    ['organisation', () => user.getOrganization()],
    ['pinned company', () => user.pinCompany('A', true)],
  ])('fails when the bank refuses the %s with status 200', (_, ask) => {
    const heard = listen(ask());
    reply({ errorCode: 5, errorText: 'Занято' });
    expect([heard, user.Organization]).toEqual([[expect.objectContaining({ ErrorText: 'Занято' })], undefined]);
  });

  it('keeps the employee unless told otherwise', () => {
    const read = (name: string, ...options: boolean[]) => {
      const before = requests.length;
      listen(user.getEmployee(...options));
      if (requests.length > before) reply({ fullName: name });
      return [requests.length - before, user.Employee?.FullName];
    };
    expect(read('первый', true)).toEqual([1, undefined]);
    expect(read('второй')).toEqual([1, 'второй']);
    expect(read('третий')).toEqual([0, 'второй']);
    expect(read('четвёртый', true)).toEqual([1, 'второй']);
    expect(read('пятый', true, true)).toEqual([1, 'пятый']);
  });

  it('forgets everything at log-out', () => {
    load();
    listen(user.getOrganization());
    reply({ fullName: 'Арбуз' });
    listen(user.getCompanies());
    TestBed.inject(GlobalEventService).unauthorizationEvent();

    expect([user.Organization, user.userOrganization$.value, stored.size]).toEqual([undefined, null, 0]);
    const before = requests.length;
    listen(user.getCompanies(false, true));
    listen(user.getOrganization());
    expect(requests).toHaveLength(before + 2);
  });

  it('caches the settings of each company and resource', () => {
    const read = (resource?: string) => {
      const before = requests.length;
      listen(user.getDocSettings(resource));
      if (requests.length > before) reply({ company: data.getPersonalKey() });
      return requests.length - before;
    };
    expect([read(), read(), read('ATTACH'), read('ATTACH')]).toEqual([1, 0, 1, 0]);
    expect(requests.at(-1)?.url).toMatch(/\?resource=ATTACH$/);
    data.changePersonalKey('B');
    expect(read('ATTACH')).toBe(1);
  });

  const phone = { toModel: () => ({ toDto: () => ({}) }) };
  it.each<[string, () => Observable<OperationFunctionResultModel>, object, object]>([
    ['contact', () => user.postChangeContactRko({}), { declineInfo: 'x', declineInfoText: 'Занят' }, { ErrorText: 'Занят' }],
    [
      'contact code',
      () => user.putConfirmChangeContactRko(7),
      { declineInfoText: 'Код', attemptCount: 2 },
      { ErrorText: 'Код', LeftAttempts: '2' },
    ],
    ['phone', () => user.changeNumber(phone), { timer: 30, errorText: 'Подождите' }, { ErrorText: 'Подождите', ErrorMessage: 30 }],
    [
      'phone code',
      () => user.confirmNumber({}),
      { declineInfo: 'Код', attemptCount: 1, attemptCountTemp: 0 },
      { LeftAttempts: 1, LeftAttemptsTemp: 0 },
    ],
    [
      'secret word',
      () => user.postSecretWord({ toModel: () => ({}) }),
      { errorCode: 5, errorText: 'Короткое' },
      { ErrorCode: 5, ErrorText: 'Короткое' },
    ],
  ])('reports a declined %s as a failed result', async (_, operation, answer, error) => {
    const result = firstValueFrom(operation());
    reply(answer);
    expect(await result).toMatchObject({ IsSuccess: false, ErrorModel: error });
    const accepted = firstValueFrom(operation());
    reply({ id: 7 });
    expect(await accepted).toMatchObject({ IsSuccess: true, Result: { id: 7 } });
  });
});
