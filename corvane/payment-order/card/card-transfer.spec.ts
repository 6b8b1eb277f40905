/*
 * Tests a card transfer from the encryption of its number up to saving. The form tests build a
 * real view model with open and check its state and what toModel returns. The manager tests pass
 * hand-made services by position into the constructor. Some of these fakes record saves and
 * deletions and lose chosen answers, so that the requests after a failure can be checked.
 */
import { firstValueFrom, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { toBase64 } from 'corvane/core/utils/base64.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ComissionTransferResponse } from 'corvane/document/models/transfer-responses';
import { FakeHistory } from 'corvane/history/fake-history.testing';
import { CardModel } from 'corvane/products/core/models/card.model';
import { hideCardNumber, readCardNumber } from './card-number';
import { CardTransferKeysDto } from './card-transfer.dto';
import { DocumentCorporateCardB2CTransferModel } from './document-corporate-card-b2c-transfer.model';
import { PaymentOrderB2cFormManagerService } from './payment-order-b2c-form-manager.service';
import { TransferPaymentB2COrderMobileViewModel } from './transfer-payment-b2c-order-mobile.view-model';

const receiver = '2200990000000006';
/**
 * Both keys have the 32 bytes that AES-256 needs, so a failure with the other one comes from the
 * wrong key and not from its length.
 */
const storageKey = toBase64(new Uint8Array(32).fill(7));
const otherKey = toBase64(new Uint8Array(32).fill(8));
const card = (id: string, more = {}) =>
  new CardModel({
    id,
    cardNumber: '2204********4455',
    balance: '1000',
    currency: 'RUB',
    status: 'new',
    stateB2C: 'true',
    paymentSystem: 'МИР',
    ...more,
  });

function open(cards = [card('1'), card('2', { paymentSystem: 'MasterCard' })], key = storageKey): TransferPaymentB2COrderMobileViewModel {
  const form = new TransferPaymentB2COrderMobileViewModel();
  form.keyData = { storageKey: key } as CardTransferKeysDto;
  // All cards are handed over here, but initialize gets only those that can pay. Thus setCard can
  // still find a blocked card and explain why it can't pay.
  form.EmployeeCards = cards;
  form.CardCategories = [{ Code: 'BUSINESS', IsBusiness: true }] as never;
  form.initialize(cards.filter(({ Status, StateB2C }) => Status === 'new' && StateB2C));
  return form;
}

it('an encrypted card number can only be read with its own key and mask', () => {
  const hidden = hideCardNumber(receiver, storageKey);
  expect(atob(hidden)).not.toContain(receiver.slice(4, 12));
  expect(readCardNumber(hidden, storageKey, '2200****0006')).toBe(receiver);
  expect(() => readCardNumber(hidden, otherKey, '2200****0006')).toThrow();
  // The key is right here, but the mask is authenticated along with the text, so one different
  // digit makes decryption fail.
  expect(() => readCardNumber(hidden, storageKey, '2200****0007')).toThrow();
});

describe('the form of a card transfer', () => {
  // A b2b transfer needs three things at once: a paying МИР card, a receiving мир card and a
  // product listed as business. Each of the other rows breaks just one of them: card 2 is a
  // MasterCard, visa is another system, and CLASSIC isn't among the categories that open sets.
  it.each([
    ['2', 'мир', 'BUSINESS', 'c'],
    ['1', 'visa', 'BUSINESS', 'c'],
    ['1', 'мир', 'BUSINESS', 'b'],
    ['1', 'мир', 'CLASSIC', 'c'],
  ])('from card %s to a %s card of the product %s is a b2%s transfer', (payer, paymentSystem, productCode, kind) => {
    const form = open();
    form.setFormValue('FromCard', payer);
    form.ToCardInfo = { paymentSystem, productCode };
    expect(form.toModel()).toMatchObject({ CardId: payer, DocType: DocumentTypes[`card_b2${kind}_transfer` as 'card_b2c_transfer'] });
    // The type is the same when the transfer is saved, signed and sent.
    expect(form.toIdentity().DocType).toBe(form.toModel().DocType);
  });

  it('repeats a transfer without showing the number, and asks for it again when it can’t be read', () => {
    const first = open();
    first.setFormValue('FromCard', '1');
    first.setFormValue('ToCard', '2200 9900 0000 0006');
    first.setAmount(10);
    const stored = first.toModel();
    expect(stored.CardReceiverMask).toBe('2200****0006');

    const again = open();
    // The bank may send the id as a number.
    again.fromModel(Object.assign(stored, { CardId: 1 }));
    // The field stays empty and shows the mask only as its placeholder, while cardReceiver holds
    // the decrypted number. That is why the form is valid without any typing.
    expect([again.getFormValue('ToCard'), again.getControl('ToCard')?.Placeholder, again.cardReceiver]).toEqual([
      '',
      '2200 **** **** 0006',
      receiver,
    ]);
    expect([again.Form.valid, again.getFormValue('FromCard').Id]).toEqual([true, '1']);

    // With another storage key decryption fails, but fromModel must not throw: the form opens with
    // no receiver and stays invalid until a number is entered.
    const foreign = open(undefined, otherKey);
    foreign.fromModel(stored);
    expect([foreign.NewTransfer, foreign.cardReceiver, foreign.Form.valid]).toEqual([true, '', false]);
  });

  it('encrypts the same number only once, so that a signed transfer stays unchanged when it is saved again', async () => {
    const algorithm = { name: 'RSA-OAEP', modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]), hash: 'SHA-1' };
    const { publicKey } = await crypto.subtle.generateKey(algorithm, true, ['encrypt', 'decrypt']);
    const form = open();
    form.keyData!.publicKey = toBase64(new Uint8Array(await crypto.subtle.exportKey('spki', publicKey)));
    const hide = async (number: string) => {
      form.setFormValue('ToCard', number);
      // Encryption must finish before toModel reads the two texts.
      await firstValueFrom(form.encryptReceiver());
      const { PanData, PanData2 } = form.toModel();
      return [PanData, PanData2];
    };
    // Both ciphers are randomized, RSA-OAEP by its padding and AES-GCM by a fresh nonce, so
    // encrypting again would give other texts. Equal ones show that the first result was kept.
    const first = await hide(receiver);
    expect(await hide(receiver)).toEqual(first);
    const [other, stored] = await hide('4000990000000004');
    expect([other === first[0], stored === first[1]]).toEqual([false, false]);
  });

  // The first card fails on two counts, and the missing service is reported rather than the block.
  // A card that can pay leaves CardError as an empty string.
  it.each([
    ['without the service', { stateB2C: 'false', status: 'softblock' }, /Услуга B2C не подключена/],
    ['blocked for a time', { status: 'softblock' }, /должна быть разблокирована/],
    ['blocked', { status: 'block' }, /заблокирована/],
    ['that can pay', {}, /^$/],
  ])('opened from a card %s shows why it can’t pay, and offers no other', (_, more, error) => {
    const form = open([card('1'), card('3', more)]);
    form.setCard('3');
    // The amount and the receiver are filled in, so that only the card can make the form invalid.
    form.setAmount(10);
    form.setFormValue('ToCard', receiver);
    expect(form.CardError).toMatch(error);
    expect([form.getFormValue('FromCard').Id, form.getControl('FromCard')?.Readonly, form.Form.valid]).toEqual([
      '3',
      !!form.CardError,
      !form.CardError,
    ]);
  });

  // A leading [toCard.pan] or [fromCard.pan] names the field and is cut off. With no text after
  // it, the error is kept whole, so that the message isn't empty.
  it.each([
    ['[toCard.pan] Проверьте номер', { control: 'ToCard', message: 'Проверьте номер' }],
    ['[fromCard.pan] Нет денег', { control: 'FromCard', message: 'Нет денег' }],
    ['Сбой', { message: 'Сбой' }],
    ['[toCard.pan]', { message: '[toCard.pan]' }],
  ])('finds the field for the error "%s"', (text, expected) => expect(open()._parseError(text)).toEqual(expected));
});

it('is neither saved nor signed when the bank can’t calculate its commission', async () => {
  const saved = vi.fn(() => of({}));
  const documents = { getCommission: () => of(new ComissionTransferResponse({ amount: 0, success: 'false' })), saveDocument: saved };
  const transfers = { getReceivingCard: () => of({}) };
  const manager = new PaymentOrderB2cFormManagerService(
    ...([null, documents, {}, null, {}, transfers, {}, {}, {}] as unknown as ConstructorParameters<
      typeof PaymentOrderB2cFormManagerService
    >),
  );
  const form = open();
  form.encryptReceiver = () => of(undefined);
  for (const [name, value] of Object.entries({ FromCard: '1', ToCard: receiver, Amount: 10 })) form.setFormValue(name as 'Amount', value);
  // A commission from an earlier calculation, which the failed one must clear rather than leave on
  // the form.
  form.setCommission(5);
  await expect(firstValueFrom(manager.applyAction(form, 'save_and_sign'))).rejects.toMatchObject({ ErrorText: 'Ошибка расчета комиссии' });
  expect([form.Commission, saved.mock.calls]).toEqual([undefined, []]);
});

it('is priced after the next change when its price could not be asked for', async () => {
  // Must come before the manager listens to the form, so that its pause before asking for a price
  // runs on the faked clock.
  vi.useFakeTimers();
  const documents = { getCommission: () => of(new ComissionTransferResponse({ amount: 5, success: 'true' })) };
  const manager = new PaymentOrderB2cFormManagerService(
    ...([null, documents, {}, null, {}, { getReceivingCard: () => of({}) }, {}, {}, {}] as unknown as ConstructorParameters<
      typeof PaymentOrderB2cFormManagerService
    >),
  );
  const form = open();
  form.encryptReceiver = vi.fn(() => of(undefined)).mockReturnValueOnce(throwError(() => new DOMException('', 'OperationError')));
  for (const [name, value] of Object.entries({ FromCard: '1', ToCard: receiver, Amount: 10 })) form.setFormValue(name as 'Amount', value);
  manager.afterInitialize(form);
  expect([form.Commission, form.CommissionError]).toEqual([undefined, true]);
  // The first failure must not end the subscription to the form's changes, or this one would ask
  // for no price. The two seconds below cover the pause before the request.
  form.setFormValue('Amount', 20);
  await vi.advanceTimersByTimeAsync(2000);
  expect([form.Commission, form.CommissionError]).toEqual([5, false]);
  // Otherwise later tests would wait on a clock that stands still.
  vi.useRealTimers();
});

it('is saved as one new transfer after its user has closed the signature, also if an answer is lost', async () => {
  const saved: { id?: string; clientUuid?: string }[] = [];
  const deleted: string[] = [];
  const documents = {
    getDocTypeString: (type: string) => type,
    getDocumentsNow: () => of([]),
    // The answer to the second save is lost.
    saveDocumentwhithFullUrl: (dto: { id?: string }) =>
      saved.push(dto) === 2 ? throwError(() => ErrorModel.safeCast({ status: 0 })) : of({ id: dto.id ?? String(saved.length) }),
    deleteDocumentById: (id: string) => of(deleted.push(id)),
  };
  const confirmation = { handleWarnings: (save: (form: unknown) => unknown, form: unknown) => save(form) };
  const manager = new PaymentOrderB2cFormManagerService(
    ...([null, documents, confirmation, null, new FakeHistory(), {}, {}, {}, {}] as unknown as ConstructorParameters<
      typeof PaymentOrderB2cFormManagerService
    >),
  );
  const form = open();
  // This save gets the id 1, which cancelDocCreating then deletes. The next one loses its answer,
  // and the last repeats it.
  await firstValueFrom(manager.submit(form));
  form.IsCreatedHere = true;
  await firstValueFrom(manager.cancelDocCreating(form));
  await expect(firstValueFrom(manager.submit(form))).rejects.toBeInstanceOf(ErrorModel);
  await firstValueFrom(manager.submit(form));
  const [first, ...next] = saved.map(({ clientUuid }) => clientUuid);
  // No save carries an id: the first transfer is deleted, and the lost answer never told the id of
  // the second.
  expect([deleted, saved.map(({ id }) => id)]).toEqual([['1'], [undefined, undefined, undefined]]);
  // The second and third saves share one clientUuid, which marks them as the same transfer, while
  // the deleted one had its own.
  expect(new Set(next)).toEqual(new Set([next[0]]));
  expect(next).not.toContain(first);
});

describe('a stored transfer to a person’s card that shall go to a business card', () => {
  function change() {
    const saved: [string, { id?: string; clientUuid?: string }][] = [];
    const deleted: string[] = [];
    const documents = {
      getDocTypeString: (type: string) => type,
      // The answer to the first save is lost.
      saveDocumentwhithFullUrl: (dto: { id?: string }, url: string) =>
        saved.push([url, dto]) === 1 ? throwError(() => ErrorModel.safeCast({ status: 0 })) : of({ id: dto.id ?? '8' }),
      // The first answer is lost, so the next try finds nothing to delete.
      deleteDocumentById: (id: string) => throwError(() => ErrorModel.safeCast({ status: deleted.push(id) === 1 ? 0 : 404 })),
    };
    const confirmation = { handleWarnings: (save: (form: unknown) => unknown, form: unknown) => save(form) };
    const history = new FakeHistory();
    const manager = new PaymentOrderB2cFormManagerService(
      ...([null, documents, confirmation, null, history, {}, {}, {}, {}] as unknown as ConstructorParameters<
        typeof PaymentOrderB2cFormManagerService
      >),
    );
    const form = open();
    form.fromModel(Object.assign(new DocumentCorporateCardB2CTransferModel(), { Id: '7', CardId: '1', Amount: 10 }), true);
    form.Id = '7';
    // The paying card is a МИР card too, so this receiver turns the stored b2c transfer into a b2b
    // one. That takes a new document and the deletion of 7.
    form.ToCardInfo = { paymentSystem: 'мир', productCode: 'BUSINESS' };
    return { deleted, form, saved, save: () => firstValueFrom(manager.submit(form)) };
  }
  const { card_b2b_transfer, card_b2c_transfer } = DocumentTypes;
  // Expected when the former and the new transfer may both exist, because the answer to a save or
  // a deletion was lost.
  const mayBeTwo = { ErrorText: expect.stringContaining('Прежний вариант') };

  it('is replaced by a new one', async () => {
    const { deleted, save, saved } = change();
    // The first try loses the answer to the save, so nothing is deleted yet. The second gets the
    // id 8, but the deletion of 7 goes unanswered.
    for (let times = 0; times < 2; times++) await expect(save()).rejects.toMatchObject(mayBeTwo);
    // The third try updates 8 and deletes 7 again; the 404 counts as done. The fourth only updates
    // 8, so there are two deletions and not three.
    for (let times = 0; times < 2; times++) await save();
    expect(saved.map(([url, { id }]) => [url, id])).toEqual([
      [card_b2b_transfer, undefined],
      [card_b2b_transfer, undefined],
      [card_b2b_transfer, '8'],
      [card_b2b_transfer, '8'],
    ]);
    // Both times it is the same new transfer for the bank.
    expect([deleted, saved[0][1].clientUuid]).toEqual([['7', '7'], saved[1][1].clientUuid]);
  });

  // After one try, the new transfer may exist under an unknown id. The fake tells the id 8 only in
  // answer to a save without an id, so that save is repeated before 8 can be deleted, and 7 is
  // kept. After two tries 7 may be gone, so the transfer is saved without an id.
  it.each([
    ['got no answer', 1, ['8', '8'], '7'],
    // A deleted transfer can't be changed.
    ['was saved, but the former may be deleted or not', 2, ['7', '8', '7'], undefined],
  ])('stays alone when it is changed back after the new one %s', async (_, tries, deletions, id) => {
    const { deleted, form, save, saved } = change();
    for (let times = 0; times < tries; times++) await expect(save()).rejects.toMatchObject(mayBeTwo);
    form.ToCardInfo = {};
    // Repeated once, because in the first case the deletion of 8 gets no answer at first.
    await save().catch(save);
    expect(deleted).toEqual(deletions);
    expect([saved.at(-1)![0], saved.at(-1)![1].id]).toEqual([card_b2c_transfer, id]);
  });
});

it('a transfer is the same after it was sent to the server and read again', () => {
  const transfer = new DocumentCorporateCardB2CTransferModel();
  Object.assign(transfer, { CardId: '1', Amount: 5.5, FeeAmount: 0.5, CardReceiverMask: '2200****0006', PanData2: 'x', Email: 'a@b.ru' });
  const copy = new DocumentCorporateCardB2CTransferModel();
  // Passing through JSON drops undefined fields, as a real request would.
  copy.fromDto(JSON.parse(JSON.stringify(transfer.toDto())));
  expect(copy.toDto()).toEqual(transfer.toDto());
});
