/*
 * Runs the document, form and signing services against a local test bank and checks what the bank
 * holds afterwards. Before each test a user signs in, the services are built by hand, and a
 * payment is created together with a form for the claim that revokes it. The helper apply then
 * plays the user through the signature windows. Many tests set bank.cut to break the connection at
 * a chosen request, and show that trying again neither loses nor doubles a document.
 */
import { firstValueFrom, lastValueFrom, Observable, of } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DataService } from 'corvane/core/storage/data.service';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerService } from 'corvane/security/confirmation/confirmation-manager.service';
import { FakeModals } from 'corvane/security/confirmation/fake-modals.testing';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { SigningFormManagerService } from 'corvane/signing/form-manager/signing-form-manager.service';
import { SigningService } from 'corvane/signing/signing.service';
import { DocumentActions } from './core/document-actions.enum';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { DocumentService } from './document.service';
import { DocumentCreateFormViewModel, PickedFile } from './form/document-create-form.view-model';
import { DocumentFormManagerService } from './form/document-form-manager.service';
import { Cut, LocalBank } from 'corvane/core/http-requests/local-bank.testing';
import { DocumentBaseModel } from './models/document-base.model';
import { DocumentDetailsRequestModel } from './models/document-details-request.model';

interface BooksDocument {
  id: string;
  type: string;
  status: string;
  signatures: unknown[];
  attachments: { fileName: string }[];
}

/** The smallest document that the bank accepts: a request to revoke another one. */
class Claim extends DocumentBaseModel {
  /**
   * Static, because the form makes its claims without arguments. Each test sets it to the id of
   * its own payment, and toDto reads it at the moment of saving.
   */
  static payment = '';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.request_cancel);
  }

  override toDto(): object {
    return { ...super.toDto(), cancelDocId: Claim.payment, cause: 'Ошибка в сумме' };
  }
}

describe('a document on its way to the bank', () => {
  let bank: LocalBank;
  let request: AuthorizedRequestService;
  let modals: FakeModals;
  let service: DocumentService;
  let manager: DocumentFormManagerService;
  let form: DocumentCreateFormViewModel<Claim>;

  beforeAll(async () => (bank = await LocalBank.start()));
  afterAll(() => bank.stop());

  beforeEach(async () => {
    request = await bank.signIn();
    modals = new FakeModals();
    const events = new GlobalEventService();
    const data = new DataService(events);
    const cryptoLib = new CryptoLibService(modals.asService, request, data);
    const forms = new SecurityFormManagerService(null);
    // The services are made without Angular's injector, so a parameter added to one of these
    // constructors needs an argument at the same position here. They have to share request, data,
    // events and modals, as a window opened by one service is answered through the same fake.
    service = new DocumentService(request, null, null, null, data, modals.asService);
    const history = new HistoryService(request, service, data, {} as never, modals.asService);
    const signing = new SigningFormManagerService(
      modals.asService,
      new SigningService(request, null, null, cryptoLib, data, events),
      forms,
      null,
      cryptoLib,
      { component: Object as never },
      null,
      null,
      events,
      service,
    );
    const confirmations = new ConfirmationManagerService(modals.asService, {} as never, forms, {} as never, {} as never);
    manager = new DocumentFormManagerService(signing, service, confirmations, history);

    Claim.payment = (await bank.sandbox<BooksDocument>('documents', { status: 'send', body: { amount: 100 } })).id;
    form = new DocumentCreateFormViewModel(DocumentTypes.request_cancel, DocumentModules.rozuvoz, () => new Claim());
    form.initialize();
  });

  // These ask the bank and not the app's services, so the tests compare what was really stored
  // with what the app reports.
  const claims = async () => (await bank.sandbox<BooksDocument[]>('documents')).filter(({ type }) => type === 'request_cancel');
  const payment = async () => (await bank.sandbox<BooksDocument[]>('documents')).find(({ id }) => id === Claim.payment);

  /** Applies an action and returns its result. The user signs with the code from the message, or gives up. */
  async function apply(action: string, hand: 'signs' | 'gives up' = 'signs'): Promise<string> {
    // The window of an earlier attempt may still be the current view. Only a different one belongs
    // to this action.
    const former = modals.view;
    let isOver = false;
    // A failure becomes a text that begins with "failed". Tests can compare it like any other
    // result, and no rejection is left unhandled while the steps below are still waiting.
    const outcome = firstValueFrom(manager.applyAction(form, action, true)).then(
      (result) => result,
      (error: unknown) => `failed: ${ErrorModel.safeCast(error).ErrorText ?? 'no answer'}`,
    );
    void outcome.then(() => (isOver = true));
    // Looks every 5 ms until the condition holds or the action is over. The result is false once
    // the action has ended, even if the condition holds as well; the callers then return the
    // outcome at once.
    const until = async (condition: () => unknown) => {
      while (!isOver && !condition()) await new Promise((resolve) => setTimeout(resolve, 5));
      return !isOver;
    };
    // An action without a signature, such as only_save, ends here. Otherwise a new window isn't
    // enough: the choice of signature has to be initialized before a certificate can be picked in
    // it.
    if (!(await until(() => modals.view !== former && modals.view.Model?.SelectSecurityTypeForm.Initialized))) return outcome;
    if (hand === 'gives up') {
      modals.closeByUser();
      return outcome;
    }
    const { SelectSecurityTypeForm: choice } = modals.view.Model;
    // Picks the signature by a code from a message. Its requests are the ones that the cuts below
    // call input_code.
    choice.certificateSelected(
      choice.Certificates.find(({ Value }: { Value: { CryptoTypeCode: string } }) => Value.CryptoTypeCode === 'INPUT_CODE'),
    );
    if (!(await until(() => modals.view.Model.SecurityForm))) return outcome;
    // The newest message comes first, so this is the code that was just sent and not one from an
    // earlier attempt.
    const [{ code }] = await bank.sandbox<{ code: string }[]>('messages');
    modals.view.Model.SecurityForm.setFormValue('Code', code);
    modals.view.submit.next(undefined);
    return outcome;
  }

  it('is saved with its files, signed, sent, and carried out', async () => {
    form.Files = [new File(['скан'], 'scan.v1.pdf') as PickedFile];
    expect(await apply(DocumentActions.save_and_sign)).toBe('save_and_sign');

    // For arrays, toMatchObject also compares the length, so this proves that there is exactly one
    // claim with one signature and one file.
    expect(await claims()).toMatchObject([{ status: 'end', signatures: [{ login: 'demo' }], attachments: [{ fileName: 'scan.v1.pdf' }] }]);
    expect(await payment()).toMatchObject({ status: 'revoked' });
  });

  // With "before" the request doesn't take effect at the bank; with "after" it does, and only the
  // answer is lost. The skip lets earlier requests to the same path through: with 1, the request
  // for a code passes and the one that checks the code is cut.
  const at = (path: string, when: Cut['when'], skip?: number): Cut => ({ path, when, skip });
  it.each<[string, Cut]>([
    ['the document is saved', at('documents/request_cancel', 'before')],
    ['the document has been saved', at('documents/request_cancel', 'after')],
    ['a file is sent', at('document/attach', 'before')],
    ['a file has been sent', at('document/attach', 'after')],
    ['a code is asked for', at('input_code', 'before')],
    ['a code has been sent', at('input_code', 'after')],
    ['the code is checked', at('input_code', 'before', 1)],
  ])('reports when the connection breaks as %s, and a retry makes no second document', async (_, cut) => {
    form.Files = [new File(['скан'], 'scan.pdf') as PickedFile];
    bank.cut = cut;
    expect(await apply(DocumentActions.save_and_sign)).toMatch(/^failed/);
    // The payment keeps its status, which shows that the broken attempt didn't carry out the
    // claim.
    expect(await payment()).toMatchObject({ status: 'send' });

    expect(await apply(DocumentActions.save_and_sign)).toBe('save_and_sign');
    expect(await claims()).toMatchObject([{ status: 'end', attachments: [{ fileName: 'scan.pdf' }] }]);
    expect((await claims())[0].attachments).toHaveLength(1);
  });

  it('is sent when only the answer to its signature was lost', async () => {
    // The second input_code request carries the code, and here the bank has already accepted it.
    // So the action has to succeed, unlike in the case above where the code never arrived.
    bank.cut = at('input_code', 'after', 1);
    expect(await apply(DocumentActions.save_and_sign)).toBe('save_and_sign');
    expect(await claims()).toMatchObject([{ status: 'end', signatures: [{ login: 'demo' }] }]);
  });

  it.each<[Cut['when'], string, string, string]>([
    ['before', 'sign_without_send', 'not_sent', 'Заявка подписана, но не отправлена в банк.'],
    ['after', 'save_and_sign', 'sent', 'Заявка отправлена в банк.'],
  ])('is asked for its state when the connection breaks %s the bank has taken it', async (when, action, outcome, message) => {
    // When the cut comes before sending, the claim is only signed, so the action ends as
    // sign_without_send and the user is told to send again. When it comes after, the bank already
    // has the claim: the action counts as save_and_sign and no error appears.
    bank.cut = at('document/send', when);
    expect(await apply(DocumentActions.save_and_sign)).toBe(action);
    expect([manager.outcome, manager.successOrderMessage]).toEqual([outcome, message]);
    const told = when === 'before' ? [{ ErrorText: 'Документ подписан, но не отправлен в банк. Повторите отправку' }] : [];
    expect(modals.errors).toMatchObject(told);

    // Sending again must succeed in both cases, even if the bank took the claim the first time.
    expect(await apply(DocumentActions.send)).toBe('send');
    expect(await claims()).toMatchObject([{ status: 'end' }]);
  });

  it('is kept after a failed signature until its form is left, so that the user can try again', async () => {
    bank.cut = at('input_code', 'before');
    expect(await apply(DocumentActions.save_and_sign)).toMatch(/^failed/);
    expect(await claims()).toHaveLength(1);
    // This plays leaving the form, which triggers the deletion of the kept claim. Nothing here can
    // await that request, so the check is repeated until the claim is gone.
    form.unsubscribeFromChanges();
    await vi.waitFor(async () => expect(await claims()).toEqual([]));
  });

  describe('whose signing is cancelled', () => {
    it('is deleted once, also when the first deletion got no answer', async () => {
      expect(await apply(DocumentActions.save_and_sign, 'gives up')).toBe('cancel');
      // The form has to forget the id along with the deletion, or the next attempt would refer to
      // a claim that no longer exists.
      expect([form.Id, await claims()]).toEqual([undefined, []]);

      // The bank deletes the claim but the answer is lost, so the action reports a failure. The
      // next attempt must cope with that and end with a single claim.
      bank.cut = at('document/1', 'after');
      expect(await apply(DocumentActions.save_and_sign, 'gives up')).toMatch(/^failed/);
      expect(await apply(DocumentActions.save_and_sign)).toBe('save_and_sign');
      expect(await claims()).toMatchObject([{ status: 'end' }]);
    });

    it('is kept if the user had saved it before', async () => {
      // An explicit save makes the difference to the test above: giving up the signature then
      // leaves the claim in the bank, with its id still in the form.
      await apply(DocumentActions.only_save);
      expect(await apply(DocumentActions.save_and_sign, 'gives up')).toBe('cancel');
      expect(await claims()).toMatchObject([{ id: form.Id, status: 'new' }]);
    });
  });

  it('is copied, mailed, printed and deleted only once, even when a request is repeated', async () => {
    // An operation may be missing or complete without a value. Both give undefined here, where
    // lastValueFrom alone would reject an empty stream.
    const answer = <T>(operation: Observable<T> | undefined) => lastValueFrom(operation ?? of(undefined), { defaultValue: undefined });
    await apply(DocumentActions.only_save);
    const id = form.Id!;

    bank.cut = at('document/copy', 'after');
    // The copy is made although its answer is lost. The repeat must return that same copy, so the
    // bank lists two ids and not three.
    await expect(answer(service.copyDocument(id))).rejects.toBeInstanceOf(ErrorModel);
    const copy = (await answer(service.copyDocument(id))) as { id: string };
    expect((await claims()).map((claim) => claim.id)).toEqual([id, copy.id]);

    await expect(answer(service.sendDocumentToEmail(id, 'не адрес'))).rejects.toMatchObject({
      ErrorText: 'Проверьте адрес электронной почты',
    });
    await answer(service.sendDocumentToEmails(id, ['a@example.com', 'b@example.com']));
    // Exactly two messages, newest first: the invalid address above has caused none.
    expect((await bank.sandbox<{ to: string }[]>('messages')).map(({ to }) => to)).toEqual(['b@example.com', 'a@example.com']);

    // Both documents are printed into one PDF, whose page count is 2.
    const { Data: pdf } = (await answer(request.get(`bank/rest/client/document/print/pdf?doc_ids=${id},${copy.id}`))) as { Data: string };
    expect(pdf).toMatch(/^%PDF[^]*\/Count 2[^]*%%EOF\s*$/);

    bank.cut = at('document/delete', 'after');
    // The documents are already gone when the request is repeated, and the repeat must still
    // succeed.
    await expect(answer(service.deleteDocumentsByIds([id, copy.id]))).rejects.toBeInstanceOf(ErrorModel);
    await answer(service.deleteDocumentsByIds([id, copy.id]));
    expect(await claims()).toEqual([]);

    const gone = new DocumentDetailsRequestModel({ docModule: 'rozuvoz', docType: 'request_cancel', ids: id });
    await expect(answer(service.getDocumentByIds(gone, false))).rejects.toMatchObject({ ErrorText: 'Документ не найден' });
  });
});
