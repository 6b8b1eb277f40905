/*
 * Drives signing from the choice of a certificate to the final outcome against a local bank, with
 * fake modals and a software token in place of the device. A test saves documents, calls `open`,
 * answers the form with `enter` if the way of confirming needs a code, and then compares `outcome`
 * and the signatures that the bank reports. `outcome` and `saved` are shared by the helpers:
 * `open` clears the first, `beforeEach` the second. The bank runs for the whole suite, while the
 * services are built anew for each test.
 */
import { firstValueFrom, of } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { LocalBank } from 'corvane/core/http-requests/local-bank.testing';
import { FakeModals } from 'corvane/security/confirmation/fake-modals.testing';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { SubjectTypes } from 'corvane/security/crypto/forms/subject-types';
import { CryptoService } from 'corvane/security/crypto/request/crypto.service';
import { SendCertRequestModel } from 'corvane/security/crypto/request/send-cert-request.model';
import { TokenSessionService } from 'corvane/security/crypto/request/token-session.service';
import { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import { SoftwareTokenConnector } from 'corvane/security/crypto/software-token/software-token.connector';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SigningFormManagerService } from './form-manager/signing-form-manager.service';
import { SigningModuleOptions } from './signing-module.options';
import { SigningService } from './signing.service';

keepOptions(SigningModuleOptions.Instance);

interface BooksDocument {
  id: string;
  signatures: { login: string }[];
}

const makersPin = '90817263';

describe('signing at the local bank', () => {
  let bank: LocalBank;
  let request: AuthorizedRequestService;
  let modals: FakeModals;
  let crypto: CryptoService;
  let token: SoftwareTokenConnector;
  let manager: SigningFormManagerService;
  let outcome: string;
  let saved: string[];

  beforeAll(async () => {
    bank = await LocalBank.start();
    // The pauses add up to 20 ms × 500 = 10 s before signing gives up; with the defaults it would
    // be 3000 ms × 60 = 3 min.
    SigningModuleOptions.setOptions({ checkPaycontrolTransactionDelay: 20, checkPaycontrolTransactionCount: 500 });
  });
  afterAll(() => bank.stop());

  beforeEach(async () => {
    request = await bank.signIn();
    saved = [];
    modals = new FakeModals();
    const events = new GlobalEventService();
    const data = new DataService(events);
    // A map takes the place of the database. It ignores the first argument and goes by the key
    // alone, and being new for each test it carries nothing over from the token of the test
    // before.
    const records = new Map<string, unknown>();
    const database = {
      get: async (_: string, key: string) => records.get(key),
      put: async (_: string, key: string, value: unknown) => records.set(key, value),
    };
    token = new SoftwareTokenConnector(SecurityTypes.AKTIV_RUTOKEN, database as never);
    // The provider hands out this one `token` whatever it is asked for, so a device that a test
    // logs in to directly is the one that the service signs with.
    crypto = new CryptoService(request, { getProvider: () => of(token) } as never, new TokenSessionService(events));
    const cryptoLib = new CryptoLibService(modals.asService, request, data);
    manager = new SigningFormManagerService(
      modals.asService,
      new SigningService(request, crypto, null, cryptoLib, data, events),
      new SecurityFormManagerService(null),
      null,
      cryptoLib,
      { component: class {} as never },
      null,
      null,
      events,
      new DocumentService(request, null, null, null, data, modals.asService),
    );
  });

  const save = async () => {
    const { id } = await bank.sandbox<BooksDocument>('documents', { body: { amount: 100 } });
    saved.push(id);
    return new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, id);
  };
  // The logins per document, in the order of the bank's list. The bank also holds documents of
  // other tests, so those not in `saved` are dropped. Two documents of which the second is signed
  // give `[[], ['demo']]`.
  const signers = async () =>
    (await bank.sandbox<BooksDocument[]>('documents'))
      .filter(({ id }) => saved.includes(id))
      .map(({ signatures }) => signatures.map(({ login }) => login));
  // Read anew at each call, because a refresh replaces the form object in the modal.
  const form = () => modals.view.Model.SecurityForm as SecurityViewModel | undefined;

  // Picks the certificate of the given type and returns as soon as there is a form to fill in or
  // the signing has ended. An empty `outcome` means that it is still undecided.
  const open = async (type: string, documents: DocumentIdentity | DocumentIdentity[], isDelete = false) => {
    outcome = '';
    manager.openSigning(documents, isDelete).subscribe({
      next: (value) => (outcome = value ? 'signed' : 'cancelled'),
      error: (error: ErrorModel) => (outcome = `failed: ${error.ErrorText}`),
    });
    // The certificates are loaded asynchronously; a search before that could miss the wanted one.
    await vi.waitFor(() => expect(modals.view.Model.SelectSecurityTypeForm.Initialized).toBe(true));
    const { SelectSecurityTypeForm: choice } = modals.view.Model;
    choice.certificateSelected(
      choice.Certificates.find(({ Value }: { Value: { CryptoTypeCode: string } }) => Value.CryptoTypeCode === type),
    );
    await vi.waitFor(() => expect(form() ?? outcome).toBeTruthy());
  };
  const newestCode = async () => (await bank.sandbox<{ code: string }[]>('messages'))[0].code;
  // Yields a code that is sure to differ from the valid one, even if that happens to be 111111.
  const wrong = async () => ((await newestCode()) === '111111' ? '222222' : '111111');
  /** Enters a code and yields the bank's answer to it. */
  const enter = async (code: string) => {
    form()?.setFormValue('Code', code);
    modals.view.submit.next(undefined);
    // The bank has answered when the form stops loading or an outcome is there. The outcome ends
    // the wait by itself, as the form may then be gone or still be marked as loading.
    await vi.waitFor(() => expect(form()?.Loading && !outcome).toBeFalsy());
    return outcome || form()?.ErrorText;
  };

  it.each(['INPUT_CODE', 'NOTIFY'])('accepts the code that was sent (%s), and removes the signature with another one', async (type) => {
    const document = await save();
    await open(type, document);
    expect(await enter(await newestCode())).toBe('signed');
    expect(await signers()).toEqual([['demo']]);

    // With `isDelete` set the same steps remove the signature. A new code is needed, and success
    // is again reported as "signed".
    await open(type, document, true);
    expect(await enter(await newestCode())).toBe('signed');
    expect(await signers()).toEqual([[]]);
  });

  it('accepts each key of the card only once', async () => {
    await open('KSK', await save());
    // The message counts the keys from 1 and the array from 0, so "№ 7" asks for `card[6]`. The
    // bank replaces a used key by null.
    const place = Number(/№ (\d+)/.exec(form()?.Message ?? '')?.[1]) - 1;
    const card = await bank.sandbox<string[]>('keys');
    expect(await enter(card[place])).toBe('signed');
    expect((await bank.sandbox<(string | null)[]>('keys'))[place]).toBeNull();
  });

  it('refuses wrong, old and expired codes, and blocks at the third wrong one', async () => {
    await open('INPUT_CODE', await save());
    const first = await newestCode();
    // Kept to notice the refresh: the new form is a different object, even if it shows the same
    // text.
    const former = form();
    modals.view.refresh.next(undefined);
    await vi.waitFor(() => expect(form()).not.toBe(former));
    // The outdated code costs one of three attempts. The expired one below costs none, and a new
    // code does not restore any, so the next wrong code leaves one attempt and the one after it
    // blocks.
    expect(await enter(first)).toBe('Неверный код. Осталось попыток: 2');
    await bank.sandbox('expire-codes', {});
    expect(await enter(await newestCode())).toBe('Код больше не действует. Запросите новый');

    modals.view.refresh.next(undefined);
    // The form still shows that the code has expired; the empty text tells that the refresh is
    // through.
    await vi.waitFor(() => expect(form()?.ErrorText).toBe(''));
    expect(await enter(await wrong())).toBe('Неверный код. Осталась последняя попытка');
    expect(form()?.LastAttempt).toBe(true);
    expect(await enter(await wrong())).toMatch(/^failed: Подпись заблокирована/);
    // The block also holds for another way of confirming. Signing fails while it is being opened,
    // so no code is entered.
    await open('NOTIFY', await save());
    expect([outcome, await signers()]).toEqual(['failed: Подпись заблокирована. Попробуйте снова через 10 мин.', [[], []]]);
  });

  it.each([
    ['confirm', 'signed', [['demo'], ['demo']]],
    ['decline', 'failed: Операция отклонена в приложении PayControl', [[], []]],
  ])('follows the confirmation application: %s', async (decision, expected, signed) => {
    // Both documents hang on one decision: either both get the signature or neither does.
    await open('PAYCONTROL', [await save(), await save()]);
    await bank.sandbox('paycontrol', { decision });
    await vi.waitFor(() => expect(outcome).toBe(expected));
    expect(await signers()).toEqual(signed);
  });

  it('counts as signed when the user has confirmed in the application before closing the screen', async () => {
    // With a minute between two requests, the next regular one comes far too late for the wait
    // below, so the confirmation has to be noticed on closing.
    SigningModuleOptions.setOptions({ checkPaycontrolTransactionDelay: 60_000 });
    await open('PAYCONTROL', await save());
    await bank.sandbox('paycontrol', { decision: 'confirm' });
    modals.closeByUser();
    await vi.waitFor(() => expect(outcome).toBe('signed'));
    // The options are one shared instance, so the short delay has to be put back for the tests
    // that follow. The count is left out and keeps its value.
    SigningModuleOptions.setOptions({ checkPaycontrolTransactionDelay: 20 });
  });

  it('signs all documents or none', async () => {
    const [first, second] = [await save(), await save()];
    await open('INPUT_CODE', second);
    await enter(await newestCode());
    await open('INPUT_CODE', [first, second]);
    // The number in the message differs from run to run and is cut out, which leaves two spaces.
    // The first document stays unsigned although nothing was wrong with it.
    expect([outcome.replace(/\d+/, ''), await signers()]).toEqual(['failed: Документ №  вы уже подписали', [[], ['demo']]]);
  });

  it('accepts the signature of a crypto token only for the unchanged document', async () => {
    // The software token starts without a certificate, so one is requested from the bank first;
    // otherwise there would be none of this type to choose.
    const [device] = await firstValueFrom(token.getDevices());
    await firstValueFrom(token.login(device.Serial, makersPin));
    const subject = { CountryCode: 'RU', Company: 'ООО «Северный ветер»', FullName: 'Кравцова Анна Сергеевна', Inn: '7707083893' };
    const csr = Object.assign(new SendCertRequestModel(), {
      CryptoId: '1',
      Type: SecurityTypes.AKTIV_RUTOKEN,
      Device: device,
      SubjectType: SubjectTypes.LEGAL_ENTITY_EMPLOYEE,
      CSRData: Object.assign(new X509SubjectModel(), subject),
    });
    expect((await firstValueFrom(crypto.sendCSR(csr))).ErrorModel).toBeUndefined();

    const document = await save();
    await open('AKTIV_RUTOKEN', document);
    expect([outcome, (await signers()).flat()]).toEqual(['signed', ['demo']]);

    // The replacement is valid base64 but no signature of the data, so the refusal comes from the
    // bank's check. As it is the only document, its error becomes the outcome.
    const sign = vi.spyOn(crypto, 'signData').mockReturnValue(of(btoa('another signature')));
    await open('AKTIV_RUTOKEN', await save());
    expect(outcome).toMatch(/^failed: Подпись документа № \d+ не принята/);
    sign.mockRestore();
  });
});
