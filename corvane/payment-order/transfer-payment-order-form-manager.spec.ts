/*
 * Checks what happens to the draft saved for pricing a payment, and a few rules for filling the
 * form, by running the real manager and view model against fakes of the bank's services. A test
 * prices a form, answers by hand through a subject, then saves, leaves or reopens the form, and
 * finally looks at which deletions reached the bank. Order matters, since the same calls mean
 * something else when the answer comes before or after the user leaves. Records of drafts outlive
 * a form in local storage, so a later log-in can still act on them.
 */
import { Capacitor } from '@capacitor/core';
import { defaultIfEmpty, lastValueFrom, of, Subject, Subscription, throwError } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { SavedCommissionsDto } from 'corvane/document/document.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { PricedDraftsService } from 'corvane/document/priced-drafts.service';
import { FakeHistory } from 'corvane/history/fake-history.testing';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { TransferPaymentOrderViewModel } from './form/transfer-payment-order.view-model';
import { TransferPaymentOrderFormManagerService } from './transfer-payment-order-form-manager.service';

/**
 * Builds a fresh manager, form and bank for one test. Both subjects stay silent until the test
 * emits, so a test can act while a price or a save is still pending.
 */
function setUp() {
  const prices = new Subject<SavedCommissionsDto>();
  const saves = new Subject<{ id: string }>();
  const deleted: unknown[] = [];
  const draft = new DocumentPaymentOrderModel();
  // The draft as the bank stores it. Reads return this same object, so a test that changes its
  // status or amount here changes what the next read finds, while the form knows nothing of it.
  draft.fromDto({ id: '5', amount: 100, signStatus: DocumentSignStatuses.not_signed });
  const bank = { draft, files: [] as object[], isAway: false };
  const documents = {
    companyId: 'own',
    // Records the id together with the company, so that a deletion for the wrong company is
    // noticed too. While the bank is away the call fails and nothing is recorded.
    deleteDocumentById: (id: unknown, companyId: unknown) =>
      bank.isAway ? throwError(() => new ErrorModel()) : of(deleted.push([id, companyId])),
    getDocumentsNow: () => of([draft]),
    getAttachFiles: () => of(bank.files),
    getSettings: () => of(new DocSettings()),
    getDocTypeString: () => 'documents/doc_platpor',
    saveDocumentReceiveCommissions: () => prices,
    saveDocumentwhithFullUrl: () => saves,
  };
  const services = {
    documents,
    confirmation: { handleWarnings: (save: (model: unknown) => unknown, model: unknown) => save(model) },
    history: new FakeHistory(),
    user: { getDocSettings: () => of({}), getEmployee: () => of({}), getOrganization: () => of(undefined) },
    dictionaries: { getDictionary: () => of([]) },
    contragents: { getCorrespondentList: () => of([]) },
    banks: { getBanksRu: () => of([]), getNonWorkingDays: () => throwError(() => new Error()) },
    storage: { setItem: () => undefined },
  };
  const { confirmation, history, user, dictionaries, contragents, banks, storage } = services;
  const company = [user, dictionaries, contragents, banks, {}, { suggest: () => Subscription.EMPTY }];
  // A new instance shares the bank and the history with the earlier ones but has no memory of its
  // own, which is how a restarted app is imitated.
  const createDrafts = (login: string) =>
    new PricedDraftsService(documents as never, { get: () => of({ login }) } as never, history as never);
  // The default value is needed because lastValueFrom rejects when a stream completes without a
  // value.
  const logIn = (login: string) => lastValueFrom(createDrafts(login).deleteLeft().pipe(defaultIfEmpty(undefined)));
  const drafts = createDrafts('anna');
  drafts.deleteLeft().subscribe();
  // The order must follow the manager's constructor exactly. Reflect.construct takes the fakes
  // without checking their types, so the compiler won't notice a swapped or missing argument.
  const arguments_ = [null, documents, confirmation, null, history, ...company, null, {}, {}, {}, storage, drafts];
  const manager = Reflect.construct(TransferPaymentOrderFormManagerService, arguments_) as TransferPaymentOrderFormManagerService;
  const form = new TransferPaymentOrderViewModel();
  const accounts = ['1', '2'].map((Id) => Object.assign(new AccountModel(), { Id, Number: `4070281000000000000${Id}`, Currency: 'RUB' }));
  form.initialize(accounts, { contragents: [], banks: [], ndsTypes: [] });
  return { bank, deleted, documents, drafts, form, logIn, manager, prices, saves };
}

describe('the draft for the commission', () => {
  it.each([
    ['before the user leaves', true],
    ['after the user has left', false],
  ])('is deleted with its form when the answer comes %s', (_, isFirst) => {
    const { deleted, documents, form, manager, prices } = setUp();
    // Unsubscribing at once shows that the request runs on without a listener: the id in its
    // answer is still needed for the deletion.
    manager.getComissionDescription(form).subscribe().unsubscribe();
    // The company is switched while the price is pending. The draft belongs to the company that
    // was current at the request, so the deletion must still name 'own'.
    documents.companyId = 'other';
    const answer = () => prices.next({ success: true, id: '5' });
    if (isFirst) answer();
    manager.dropPriced(form);
    // Here the form was left with no PricedId, so dropPriced could merely mark it as left. The
    // late answer sets the id to '5', finds the mark and calls dropPriced again.
    if (!isFirst) answer();
    expect(deleted).toEqual([['5', 'own']]);
  });

  it('is kept when it has become the payment, even if the user has left the form', () => {
    const { deleted, form, manager, prices, saves } = setUp();
    manager.getComissionDescription(form);
    prices.next({ success: true, id: '5' });
    manager.applyAction(form, DocumentActions.only_save).subscribe();
    // Leaving during the save deletes nothing yet. When the action ends, its finalize calls
    // dropPriced once more, and by then the form's Id equals PricedId.
    manager.dropPriced(form);
    saves.next({ id: '5' });
    saves.complete();
    expect(deleted).toEqual([]);
  });

  it('is kept when the form is left after somebody has signed it', () => {
    const { bank, deleted, form, manager, prices } = setUp();
    manager.getComissionDescription(form);
    prices.next({ success: true, id: '5' });
    // The manager itself compares just the ids and the running state, so the signature has to be
    // found in the stored draft.
    bank.draft.Status.SignStatus = DocumentSignStatuses.partial_signed;
    manager.dropPriced(form);
    expect(deleted).toEqual([]);
  });

  it.each([false, true])('is deleted before the log-out, unless it is being saved: %s', (isSaving) => {
    const { deleted, drafts, form, manager, prices } = setUp();
    manager.getComissionDescription(form);
    prices.next({ success: true, id: '5' });
    if (isSaving) manager.applyAction(form, DocumentActions.only_save).subscribe();
    const complete = vi.fn();
    drafts.deleteOpen().subscribe({ complete });
    // With a save pending the draft may be about to become the payment, so it stays. The stream
    // has to complete in both cases, or the log-out would wait for it.
    expect([deleted, complete.mock.calls.length]).toEqual([isSaving ? [] : [['5', 'own']], 1]);
  });

  describe('of an app that was closed', () => {
    type Scene = ReturnType<typeof setUp>;
    // Starts a save and hands over its subject, so that each scene picks the answer, or none. The
    // empty error handler keeps a refused save from surfacing as an unhandled error.
    const save = ({ form, manager, saves }: Scene) => {
      manager.applyAction(form, DocumentActions.only_save).subscribe({ error: () => undefined });
      return saves;
    };
    const failToDelete = async ({ bank, logIn }: Scene) => {
      bank.isAway = true;
      await logIn('anna');
      bank.isAway = false;
    };
    // The opened form is another object with the draft's id as its own Id, which makes
    // afterInitialize forget the record.
    const openForChange = ({ manager }: Scene) => {
      const other = setUp().form;
      other.Id = '5';
      manager.afterInitialize(other);
    };
    beforeEach(() => void vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true));
    afterEach(() => void vi.restoreAllMocks());

    // The last column tells whether the draft is deleted. An answered save, even a refused one,
    // lifts the mark that the draft may have become the payment. A pending save or a lost answer
    // leaves that mark, and the draft is kept.
    it.each<[string, (scene: Scene) => unknown, boolean]>([
      ['is deleted once, when its own user comes back', () => undefined, true],
      ['is deleted after a delete that has failed', failToDelete, true],
      ['is deleted after a refused save', (scene) => save(scene).error(ErrorModel.create('Неверный счёт', 4002)), true],
      ['is deleted when the bank has saved the payment beside it', (scene) => save(scene).next({ id: '6' }), true],
      ['is kept when it was saved', (scene) => save(scene).next({ id: '5' }), false],
      ['is kept when it was being saved', save, false],
      ['is kept when the answer to its save was lost', (scene) => save(scene).error(new ErrorModel()), false],
      ['is kept when it is signed', ({ bank }) => (bank.draft.Status.SignStatus = DocumentSignStatuses.partial_signed), false],
      ['is kept when it is changed', ({ bank }) => (bank.draft.Amount = 200), false],
      ['is kept when it has got a file', ({ bank }) => bank.files.push({ id: 1 }), false],
      ['is kept when it was opened for a change', openForChange, false],
    ])('%s', async (_, happen, isDeleted) => {
      const scene = setUp();
      scene.manager.getComissionDescription(scene.form);
      scene.prices.next({ success: true, id: '5' });
      await happen(scene);
      // Another user logs in first and must not touch the draft. The owner then logs in twice, so
      // a deletion that was repeated would show as a second entry.
      await scene.logIn('ivan');
      expect(scene.deleted).toEqual([]);
      await scene.logIn('anna');
      await scene.logIn('anna');
      // The storage must end up empty in the kept cases as well: a record is settled once, not
      // carried along for later log-ins.
      expect([scene.deleted, localStorage.length]).toEqual([isDeleted ? [['5', 'own']] : [], 0]);
    });
  });

  it('is kept when it was opened for a change, although the form that priced it asks for the price again', () => {
    const { deleted, form, manager, prices } = setUp();
    const price = () => {
      manager.getComissionDescription(form);
      prices.next({ success: true, id: '5' });
    };
    price();
    const other = setUp().form;
    other.Id = '5';
    manager.afterInitialize(other);
    // The second price brings the same id '5', whose record is gone. Recording it again would let
    // the form delete an order that the user now treats as a payment.
    price();
    manager.dropPriced(form);
    expect(deleted).toEqual([]);
  });

  it('goes to the other layout of the form, and is deleted with that', () => {
    const { deleted, form, manager, prices } = setUp();
    manager.getComissionDescription(form);
    prices.next({ success: true, id: '5' });
    const deletions: number[] = [];
    manager.changeFormType(form).subscribe((other) => {
      // The old form is left first: its PricedId has moved to the new one, so the count stays 0.
      // Leaving the new form raises it to 1.
      for (const left of [form, other]) {
        manager.dropPriced(left);
        deletions.push(deleted.length);
      }
    });
    expect([deletions, deleted]).toEqual([[0, 1], [['5', 'own']]]);
  });
});

it('an order keeps all values when the form changes its layout', () => {
  const { form, manager } = setUp();
  form.setAccId('2');
  form.setAmount(150);
  form.setFormValue('Description', 'Аренда');
  let other: TransferPaymentOrderViewModel | undefined;
  manager.changeFormType(form).subscribe((changed) => (other = changed));
  expect(other).not.toBe(form);
  // The new form must share the ClientUuid, as a later save uses it to take the draft's place.
  expect(other).toMatchObject({ FormClassic: true, ClientUuid: form.ClientUuid, ButtonModels: form.ButtonModels });
  expect(other!.toModel()).toMatchObject({ AccId: '2', Amount: 150, Description: 'Аренда' });
});

it.each([
  ['fills an empty form', null, '40702810900000000009'],
  ['is not put beside a payee', new SelectItemModel('ООО «Вектор»', 'ООО «Вектор»'), ''],
])('the account of a link %s', (_, payee, expected) => {
  const { form, manager } = setUp();
  form.setFormValue('CorrFullName', payee);
  manager.loadDefaultValue(form, { tgtNumber: '40702810900000000009' });
  // An unset control may hold null or undefined, which counts as empty here.
  expect(form.getFormValue('CorrAccNumber') ?? '').toBe(expected);
});

// Customs gets the codes that match its patterns, here 15311, and the tax service gets the rest,
// 18210. Another kind of payee gets the whole list in its former order.
it.each([
  [ContragentTypes.TAMOZH, ['15311']],
  [ContragentTypes.NALOG, ['18210']],
  [ContragentTypes.BUDGET, ['18210', '15311']],
])('a payee of kind %s is offered the codes %s', (kind, expected) => {
  const codes = ['18210', '15311'].map((code) => new DictionaryBaseModel({ code }));
  expect(
    setUp()
      .manager.getFilteredKbk(codes, kind)
      ?.map(({ Code }) => Code),
  ).toEqual(expected);
});
