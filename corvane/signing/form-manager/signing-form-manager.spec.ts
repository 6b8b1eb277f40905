/*
 * Drives the signing manager from the opening of the screen to its result, against a fake bank and
 * fake modals. A test sets the bank's answers, opens the signing, picks a certificate, enters a
 * code or closes the window, and then compares the recorded outcomes with the requests that were
 * sent. The bank, the modals, the manager and the record are shared variables that are made anew
 * before each test, so answers have to be set inside the test, ahead of the step that asks for
 * them. Plain answers arrive synchronously and can be checked on the next line; a Subject holds an
 * answer back, and polls and retries move with the fake clock.
 */
import { HttpHeaders } from '@angular/common/http';
import { EnvironmentInjector, Injector } from '@angular/core';
import { defer, EMPTY, firstValueFrom, map, Observable, of, Subject, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { AwaitedClaim, AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { FakeModals } from 'corvane/security/confirmation/fake-modals.testing';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { FakeBank } from 'corvane/signing/fake-bank.testing';
import { SigningModuleOptions } from 'corvane/signing/signing-module.options';
import { SigningFormManagerService } from './signing-form-manager.service';

// The PayControl tests set a delay and a count on this shared instance, which the manager reads
// when it starts to poll. Those values must not reach other tests.
keepOptions(SigningModuleOptions.Instance);

const identity = (id: number, clientId?: string) =>
  new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, id, [], clientId);
/**
 * The type code doubles as the id, so a test can choose a certificate by its type and find the
 * same word as certId in the request. The serial is the same for all unless overridden, which
 * makes a signature with serial AA the user's own.
 */
const certificate = (cryptoTypeCode: string, fields = {}) => ({ id: cryptoTypeCode, cryptoTypeCode, hexSerial: 'AA', ...fields });
/**
 * The three attempts are the starting point for the count on the form: one wrong code leaves 2.
 */
const sent = { type: 'INPUT_CODE', text: 'Код отправлен', attempts: 3, timeout: 120 };
const done = { success: 'true' };

describe('openSigning', () => {
  let bank: FakeBank;
  let modals: FakeModals;
  let manager: SigningFormManagerService;
  let events: string[];
  // What the bank returns when the documents are read. The stub below looks the variable up at
  // each call, so assigning it in the middle of a test changes the next read but not what the
  // screen already shows.
  let documents: Observable<{ id: number }[]>;
  let waiting: AwaitedClaim | undefined;

  // The injector in the last argument matters: without it the manager has no door, and neither the
  // examination at the start nor the comparison before signing would run.
  const create = (crypto: object | null = null, cryptoForms: Partial<CryptoFormManagerBaseService> | null = null) =>
    new SigningFormManagerService(
      modals.asService,
      bank.createSigning(crypto),
      new SecurityFormManagerService(null),
      cryptoForms as CryptoFormManagerBaseService | null,
      bank.cryptoLib,
      { component: ModalBaseComponent as never },
      null,
      null,
      bank.globalEvents,
      {
        // Filtering by the requested ids lets a read for fewer documents return fewer, as after
        // one of them has been taken out.
        getDtoByIds: ({ Ids }: DocumentDetailsRequestModel) => documents.pipe(map((list) => list.filter(({ id }) => Ids.includes(id)))),
        createDocumentFromDto: (dto: object) => {
          const model = new DocumentBaseModel();
          model.fromDto(dto);
          return model;
        },
      } as Partial<DocumentService> as DocumentService,
      Injector.create({ providers: [{ provide: AwaitedClaimsService, useValue: { findSame: () => of(waiting) } }] }) as EnvironmentInjector,
    );
  // A failure ends the stream without completing it, so a failed signing leaves one entry and no
  // 'end', while a signature or a cancel leaves two entries.
  const follow = (signing: Observable<object | null>) =>
    signing.subscribe({
      next: (value) => events.push(value ? 'signed' : 'cancelled'),
      error: (error: ErrorModel) => events.push(`failed: ${error.ErrorText}`),
      complete: () => events.push('end'),
    });
  // The parameter hides the outer variable of the same name: here it is the identities to sign,
  // not the answer to reading them. The choice can follow at once because the certificates have
  // been loaded synchronously by then.
  const open = (type: string, documents: DocumentIdentity | DocumentIdentity[] = identity(15), isDelete = false) => {
    follow(manager.openSigning(documents, isDelete));
    choose(type);
  };
  const choose = (type: string) => {
    const { SelectSecurityTypeForm: choice } = modals.view.Model;
    const item = choice.Certificates.find(({ Value }: { Value: { Id: string } }) => Value.Id === type);
    // An empty or unknown type chooses nothing, which tests use to stop at the list of
    // certificates.
    if (item) choice.certificateSelected(item);
  };
  // Looked up anew on every call, because a refresh replaces the form and a changed document
  // removes it.
  const form = () => modals.view.Model.SecurityForm;
  const enter = (code: string) => {
    form().setFormValue('Code', code);
    modals.view.submit.next(undefined);
  };

  beforeEach(() => {
    // Has to come before anything is opened, since the poll and the second look at the documents
    // would otherwise wait on real time.
    vi.useFakeTimers();
    bank = new FakeBank();
    modals = new FakeModals();
    manager = create();
    events = [];
    // By default nothing can be read, so the model holds no papers and isAsShown answers true
    // without reading again. Tests about changed documents supply their own list.
    documents = EMPTY;
    waiting = undefined;
    // INPUT_CODE has to stay first: the serials are equal, and getCertificatesForDelete takes the
    // first match, so the removal test finds its signature under this type.
    const types = ['INPUT_CODE', 'NOTIFY', 'KSK', 'PAYCONTROL', 'AKTIV_RUTOKEN', 'OTP_TOKEN', 'EMULATOR'];
    // The outer array is the sequence of answers and the inner one a single answer, the list of
    // certificates.
    bank.answers = { 'crypto/certificate': [types.map((type) => certificate(type))] };
  });
  afterEach(() => vi.useRealTimers());

  it.each(['INPUT_CODE', 'NOTIFY', 'KSK'])('signs by %s', (type) => {
    bank.answers[`sign/v2/${type.toLowerCase()}`] = [sent, done];
    open(type);
    expect(form()).toMatchObject({ TypeCode: type, Message: 'Код отправлен' });
    enter('123456');
    expect([events, modals.isOpen]).toEqual([['signed', 'end'], false]);
    // The confirmation repeats the first request in full and adds the code to it.
    const request = { docs: [{ id: 15, docModule: 'rozuvoz', docType: 'doc_platpor' }], certId: type };
    expect(bank.sentTo(type.toLowerCase())).toEqual([request, { ...request, code: '123456' }]);
  });

  // The last two numbers are the papers and the warnings expected. A failed read becomes an
  // examination with no papers and one warning, and without papers there is nothing to compare
  // before signing, so the signature still goes through.
  it.each([
    ['shows what is being signed', of([{ id: 15 }]), 1, 0],
    ['keeps nobody from signing what it cannot show, but says so', throwError(() => new ErrorModel()), 0, 1],
  ])('%s', (_, answer, shown, warnings) => {
    documents = answer;
    bank.answers['v2/emulator'] = done;
    follow(manager.openSigning(identity(15)));
    expect(modals.view.Model).toMatchObject({ Papers: { length: shown }, Warnings: { length: warnings } });
    choose('EMULATOR');
    expect(events).toEqual(['signed', 'end']);
  });

  it('opens nothing when the user has moved on to another page', () => {
    // The path is compared on subscription, before the screen is built, so a caller on another
    // page gets null as for a cancel.
    follow(manager.openSigning(Object.assign(identity(15), { page: '/cabinet/settings/email' })));
    expect([events, modals.isOpen]).toEqual([['cancelled', 'end'], false]);
    follow(manager.openSigning(Object.assign(identity(15), { page: location.pathname })));
    expect(modals.isOpen).toBe(true);
  });

  it('signs only what the user has seen', () => {
    let amount = 1000;
    // Without defer the list would be built once and keep the amount of 1000. This way the read at
    // the opening gives 1000 and the read after the choice gives 99 000.
    documents = defer(() => of([{ id: 15, amount }]));
    // The first code is lost to the change, as it was sent for the former amount. The second
    // choice asks for another, and the third answer confirms it.
    bank.answers['v2/input_code'] = [sent, sent, done];
    follow(manager.openSigning(identity(15)));
    amount = 99_000;
    choose('INPUT_CODE');
    expect([form(), modals.view.Model.Warnings.length]).toEqual([undefined, 1]);
    choose('INPUT_CODE');
    enter('123456');
    expect(events).toEqual(['signed', 'end']);
  });

  it('signs nothing while it is unknown whether the documents have changed', () => {
    const known = of([{ id: 15 }]);
    documents = known;
    bank.answers['v2/emulator'] = done;
    follow(manager.openSigning(identity(15)));
    documents = throwError(() => new ErrorModel());
    choose('EMULATOR');
    // The failed read is repeated once after 1000 ms, and then the manager gives up. Five seconds
    // cover both, and the warning appears once although two reads have failed.
    vi.advanceTimersByTime(5000);
    expect([events, modals.view.Model.Warnings]).toEqual([[], [expect.stringContaining('Банк не ответил')]]);
    documents = known;
    choose('EMULATOR');
    expect(events).toEqual(['signed', 'end']);
  });

  it('signs the remaining documents when one of them exists already', () => {
    // The stub finds the same waiting claim for both documents, so the status alone tells them
    // apart: 15 is partially signed and stays, while 16 is taken out as a duplicate.
    documents = of([{ id: 15, signStatus: DocumentSignStatuses.partial_signed }, { id: 16 }]);
    waiting = { document: new DocumentBaseModel(), title: 'Заявка', reason: 'Ждёт остальных подписей' };
    bank.answers['v2/emulator'] = done;
    let signedIds: unknown;
    manager.openSigning([identity(15), identity(16)]).subscribe((result) => (signedIds = result?.signedIds));
    choose('EMULATOR');
    expect(signedIds).toEqual([15]);
  });

  it('goes on with the others when the rate of one expires while its code is awaited', () => {
    documents = of([{ id: 15 }, { id: 16 }]);
    bank.answers['v2/input_code'] = [sent, sent, done];
    follow(manager.openSigning([identity(15), identity(16)]));
    choose('INPUT_CODE');
    const { Papers } = modals.view.Model;
    // Refusing a paper while the code is awaited also drops the form, because that code was sent
    // for both documents. The next choice asks for a code for 16 alone.
    modals.view.Model.refuseOverdue(Papers[0].document);
    expect(form()).toBeUndefined();
    choose('INPUT_CODE');
    enter('123456');
    // Index 2 is the request with the code, after two that asked for one. The match requires docs
    // to have exactly one entry, so 15 would make it fail.
    expect([events, bank.sentTo('input_code')[2]]).toMatchObject([['signed', 'end'], { docs: [{ id: 16 }] }]);
  });

  it('offers only valid certificates that may sign the document', () => {
    const renewed = { validTo: '2099-01-01' };
    bank.answers['crypto/certificate'] = [
      [certificate('KSK'), certificate('NOTIFY'), certificate('EMULATOR', { validTo: '2020-01-01' }), certificate('INPUT_CODE', renewed)],
    ];
    // KSK has no end date and counts as valid, and INPUT_CODE runs until 2099. EMULATOR is allowed
    // here but expired in 2020, and NOTIFY is valid but not on this list.
    bank.answers['sign/certificates'] = { docs: [{ certIds: ['KSK', 'EMULATOR', 'INPUT_CODE'] }] };
    follow(manager.openSigning(identity(15, 'another company')));
    const { Certificates } = modals.view.Model.SelectSecurityTypeForm;
    expect(Certificates.map(({ Value }: { Value: { Id: string } }) => Value.Id)).toEqual(['KSK', 'INPUT_CODE']);
    const companies = bank.asked.map(({ options }) => (options?.headers as HttpHeaders | undefined)?.get('clientId'));
    // Two requests are made, for the certificates and for the rules on the document, and both must
    // name the document's company. Reading the document goes through the stub and is not counted.
    expect(companies).toEqual(['another company', 'another company']);
  });

  it('lets the user correct a wrong code, and ends when the bank blocks them', () => {
    const blocked = { success: 'false', leftAttempts: 0, message: 'Подпись заблокирована', blockingInfo: { timeout: 600 } };
    // A wrong code keeps the form open, with the field emptied and 3 attempts reduced to 2. The
    // block, with 0 attempts left, ends the signing.
    bank.answers['v2/input_code'] = [sent, 'Неверный код', blocked];
    open('INPUT_CODE');
    enter('111111');
    expect([events, modals.isOpen]).toEqual([[], true]);
    expect(form()).toMatchObject({ Message: 'Неверный код', LeftAttempts: 2, Loading: false });
    expect(form().getFormValue('Code')).toBeFalsy();
    enter('222222');
    expect([events, modals.isOpen]).toEqual([['failed: Подпись заблокирована'], false]);
    // The manager passes the failure on without a window of its own; showing one here would tell
    // the user twice.
    expect(modals.errors).toEqual([]);
  });

  it('gets a new code with a new form, or keeps the former when none comes', () => {
    // Opening takes the first answer and the two refreshes the next two. The second refresh fails,
    // so the form with the former code must stay usable for the fourth request.
    bank.answers['v2/input_code'] = [sent, { ...sent, text: 'Новый код' }, ErrorModel.create('Нет связи'), done];
    open('INPUT_CODE');
    modals.view.refresh.next(undefined);
    expect(form().Message).toBe('Новый код');
    modals.view.refresh.next(undefined);
    expect([form().Message, form().Loading, modals.errors.length, events]).toEqual(['Новый код', false, 1, []]);
    enter('333333');
    expect(events).toEqual(['signed', 'end']);
    expect(bank.sentTo('input_code')[3]).toMatchObject({ code: '333333' });
  });

  describe('closed by the user', () => {
    it.each(['INPUT_CODE', ''])('before anything is sent is a cancel (%s)', (type) => {
      bank.answers['v2/input_code'] = [sent];
      open(type);
      modals.closeByUser();
      expect(events).toEqual(['cancelled', 'end']);
    });

    // Once a code is on its way the bank may already have signed, so closing can't count as a
    // cancel. A wrong code, which could be corrected on an open screen, is now a failure.
    it.each([
      [done, ['signed', 'end']],
      ['Неверный код', ['failed: Неверный код']],
    ])('while the signature is being sent ends with the bank’s answer %j', (data, expected) => {
      const answer = new Subject<unknown>();
      bank.answers['v2/input_code'] = [sent, answer];
      open('INPUT_CODE');
      enter('123456');
      modals.closeByUser();
      expect(events).toEqual([]);
      answer.next(data);
      answer.complete();
      expect(events).toEqual(expected);
    });
  });

  describe('in the PayControl application', () => {
    // The bank lists two transactions even in tests that open one document, so polling and
    // withdrawal cover t15 and t16 there as well.
    const transactions = [15, 16].map((id) => ({ id: `t${id}`, documentId: String(id), qrCode: 'R0' }));
    const asked = { type: 'PAYCONTROL', timeout: 120, transactions };
    beforeEach(() => {
      bank.answers['v2/paycontrol'] = [asked, done];
      SigningModuleOptions.setOptions({ checkPaycontrolTransactionDelay: 1000, checkPaycontrolTransactionCount: 3 });
    });

    it('waits until every document is confirmed', () => {
      const [pending, confirmed] = [{ status: 'PUSH_SENT' }, { status: 'SUCCEEDED' }];
      // Each transaction is polled on its own. The first answer confirms t15, which is not asked
      // about again; t16 gets the others at 0, 1000 and 2000 ms, so one confirmation doesn't end
      // the wait.
      bank.answers['paycontrol/status'] = [confirmed, pending, pending, confirmed];
      open('PAYCONTROL', [identity(15), identity(16)]);
      vi.advanceTimersByTime(1000);
      expect(events).toEqual([]);
      vi.advanceTimersByTime(1000);
      expect(events).toEqual(['signed', 'end']);
      expect(bank.sentTo('v2/paycontrol')[1]).toMatchObject({ transactionIds: ['t15', 't16'] });
    });

    it.each([
      ['declined', { status: 'DECLINED' }, 'failed: Операция отклонена в приложении PayControl'],
      ['never decided', { status: 'PUSH_SENT' }, 'failed: Мы не получили подтверждения из приложения PayControl'],
    ])('fails when it is %s', (_, status, expected) => {
      bank.answers['paycontrol/status'] = status;
      open('PAYCONTROL');
      // With a count of 3 the fifth undecided answer, at 4000 ms, ends the wait without a
      // decision. A refusal ends it at the first answer.
      vi.advanceTimersByTime(10_000);
      expect([events, modals.isOpen]).toEqual([[expected], false]);
    });

    it('waits until the user has entered the PIN of the app', () => {
      bank.answers['paycontrol/status'] = { status: 'SUCCEEDED' };
      modals.IsPinOpen = true;
      open('PAYCONTROL');
      // Ticks are dropped while the PIN page is open, before a status is requested, so this minute
      // doesn't use up the 3 answers the manager has patience for.
      vi.advanceTimersByTime(60_000);
      expect(events).toEqual([]);
      modals.IsPinOpen = false;
      vi.advanceTimersByTime(1000);
      expect(events).toEqual(['signed', 'end']);
    });

    it('tolerates a lost answer while the user confirms', () => {
      const lost = ErrorModel.create('no connection');
      // The manager gives up on a transaction after three lost answers in a row. Two stay below
      // that, whichever transaction they fall on.
      bank.answers['paycontrol/status'] = [{ status: 'PUSH_SENT' }, lost, lost, { status: 'SUCCEEDED' }];
      open('PAYCONTROL');
      vi.advanceTimersByTime(3000);
      expect(events).toEqual(['signed', 'end']);
    });

    it('withdraws also a request that was still being sent when the user left', () => {
      const answer = new Subject<object>();
      bank.answers['v2/paycontrol'] = answer;
      bank.answers['decline_transaction'] = {};
      open('PAYCONTROL');
      modals.closeByUser();
      // Until the bank has answered there are no transactions to withdraw, so the result waits
      // too. Reporting a cancel here would leave requests open in the application.
      expect([events, bank.sentTo('decline_transaction')]).toEqual([[], []]);
      answer.next(asked);
      answer.complete();
      expect([events, bank.sentTo('decline_transaction')]).toMatchObject([
        ['cancelled', 'end'],
        [{ docId: '15' }, { docId: '16' }],
      ]);
    });

    it('takes the application’s password instead', () => {
      bank.answers['paycontrol/status'] = { status: 'PUSH_SENT' };
      open('PAYCONTROL');
      enter('7788');
      expect([events, bank.sentTo('v2/paycontrol')[1]]).toMatchObject([['signed', 'end'], { code: '7788' }]);
    });

    // The bank's refusal to withdraw leaves it open whether the user has confirmed, so the
    // statuses of the transactions decide the outcome.
    const refusal = { errorCode: 9, errorText: 'Не отменить' };
    it.each([
      ['a cancel once the bank has withdrawn it', {}, 'PUSH_SENT', ['cancelled', 'end']],
      ['a signature when the user has already confirmed', refusal, 'SUCCEEDED', ['signed', 'end']],
      ['a failure when the application goes on asking', refusal, 'PUSH_SENT', ['failed: Не отменить']],
      ['a cancel when not all documents are confirmed', refusal, ['SUCCEEDED', 'PUSH_SENT'], ['cancelled', 'end']],
    ])('closed before the end is %s', (_, answer, status, expected) => {
      // The clock stands still in this test, so the poll hasn't asked anything yet: even its first
      // tick needs a timer. These answers are left for the check that follows a refused
      // withdrawal.
      bank.answers['paycontrol/status'] = [status].flat().map((state) => ({ status: state }));
      bank.answers['decline_transaction'] = answer;
      open('PAYCONTROL');
      modals.closeByUser();
      expect(events).toEqual(expected);
      expect(bank.sentTo('decline_transaction')[0]).toEqual({ certId: 'PAYCONTROL', docId: '15', declineReason: 'canceled' });
    });
  });

  it('signs with a crypto token right after the choice, once its PIN is given', () => {
    // The first call fails for want of a PIN and the second, made after the PIN is given, returns
    // the signature.
    const signData = vi
      .fn()
      .mockReturnValueOnce(throwError(() => new ErrorModel()))
      .mockReturnValue(of('c2lnbmVk'));
    const pin = new Subject<void>();
    // The manager made before each test has no crypto forms, so this test needs its own, whose PIN
    // request stays open until the Subject emits.
    manager = create({ signData }, { catchTokenPinError: () => pin });
    bank.answers['sign/data'] = 'ZG9j';
    bank.answers['v2/verify'] = {};
    open('AKTIV_RUTOKEN');
    // The layer that asks for the PIN is shown in the same container.
    modals.closeByUser();
    expect(events).toEqual([]);
    pin.next();
    expect(events).toEqual(['signed', 'end']);
  });

  it('stays with the choice when the app has no form for the certificate', () => {
    bank.answers['v2/emulator'] = done;
    open('OTP_TOKEN');
    // The certificate is offered and can be chosen, but choosing it shows one error and creates no
    // form. The signing hasn't ended, so another choice still works.
    expect([events, modals.errors.length, form()]).toEqual([[], 1, undefined]);
    choose('EMULATOR');
    expect(events).toEqual(['signed', 'end']);
  });

  it('refuses to sign a document that has changed meanwhile', () => {
    bank.answers['v2/input_code'] = [sent, done];
    open('INPUT_CODE');
    // Set after the code was sent, so it is the submission that must notice it. The count of 1
    // shows that the code didn't leave the app, and the caller gets the text, not the title.
    manager.signingDocumentChangedData = { title: 'Заявка была изменена', text: 'Обновите страницу' };
    enter('123456');
    expect([events, bank.sentTo('input_code').length]).toEqual([['failed: Обновите страницу'], 1]);
  });

  it('takes back only the user’s own signature', () => {
    // No certificate of the user has serial BB, so that signature is left out. The other yields a
    // copy of the certificate that carries the id of the signature, which the removal request
    // needs.
    bank.answers['document/signature'] = {
      signatures: [
        { id: '1', certHexSerial: 'BB' },
        { id: '2', certHexSerial: 'AA', createStamp: '2024-05-31' },
      ],
    };
    bank.answers['delete/input_code'] = [sent, done];
    open('INPUT_CODE', identity(15), true);
    const [{ Value: own }, ...others] = modals.view.Model.SelectSecurityTypeForm.Certificates;
    expect([own.SignId, own.CreateStamp, others]).toEqual(['2', '31.05.2024', []]);
    enter('123456');
    expect([events, bank.sentTo('delete/input_code')[1]]).toMatchObject([['signed', 'end'], { signId: '2' }]);

    events = [];
    // Without signatures no certificate remains to remove one with, and initialize turns the empty
    // list into a failure instead of showing an empty choice.
    bank.answers['document/signature'] = null;
    open('', identity(15), true);
    expect([events, modals.isOpen]).toEqual([['failed: Нет прав на удаления подписи'], false]);
  });

  it('asks whether it is signed only after a signature was sent, and keeps the screen open meanwhile', () => {
    const lost = new ErrorModel();
    const signatures = new Subject<object>();
    bank.answers['document/signature'] = signatures;
    // The first answer is lost when the code is requested: nothing can have been signed, so the
    // failure is reported at once. The last is lost after the code was submitted, when the bank
    // may have signed, and that calls for a look at the signatures.
    bank.answers['v2/input_code'] = [lost, sent, lost];
    open('INPUT_CODE');
    expect([events.length, modals.isOpen, bank.sentTo('document/signature')]).toEqual([1, false, []]);

    events = [];
    open('INPUT_CODE');
    enter('123456');
    expect([events, modals.isOpen, modals.view.Model.IsChecking]).toEqual([[], true, true]);
    signatures.next({ signatures: [{ id: '1', certHexSerial: 'AA' }] });
    signatures.complete();
    expect([events, modals.isOpen]).toEqual([['signed', 'end'], false]);
  });

  it('never signs for two companies at once', () => {
    follow(manager.openSigning([identity(15, '1001'), identity(16, '2001')]));
    // The refusal comes before a screen is shown, and it reaches the caller as a failure of the
    // stream, not as an exception from the call.
    expect([events, modals.shown]).toEqual([['failed: Документы разных компаний подписываются отдельно'], []]);
  });

  it('logs out when the session has ended, and leaves the error to the caller', () => {
    const loggedOut = vi.fn();
    bank.globalEvents.onUnauthorize().subscribe(loggedOut);
    bank.answers['crypto/certificate'] = ErrorModel.create('Сессия завершена', 1005);
    open('');
    // The failure must arrive although the log-out event fires while it is handled. This depends
    // on takeUntil standing before catchError in openSigning; after it, the event would complete
    // the stream and leave 'end' instead.
    expect([events, modals.errors, loggedOut.mock.calls.length]).toEqual([['failed: Сессия завершена'], [], 1]);
  });

  it.each([
    [[], false],
    [[[certificate('KSK')]], true],
  ])('lets users with a certificate sign (%j)', async (certificates, expected) => {
    // The bank's rule names KSK in both rows, so what the user owns decides. The two calls below
    // take different paths: all certificates without a document, and those available for its type
    // with one.
    bank.answers = { 'crypto/certificate': certificates, 'sign/certificates': { docs: [{ certIds: ['KSK'] }] } };
    expect(await firstValueFrom(manager.canSign())).toBe(expected);
    expect(await firstValueFrom(manager.canSign(identity(15)))).toBe(expected);
  });
});
