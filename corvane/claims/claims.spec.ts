/*
 * Checks how claims of several document types turn wire records into titles, detail rows, possible
 * actions and dates, and what some of them send back. One helper builds a claim from a plain
 * record through its docType, and another reduces the claim's own detail rows to pairs, so that
 * the expectations can be literal tables. The cases about empty fields skip the first helper and
 * construct their models directly.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocumentEnquiryModel } from './enquiry/data/models/document-enquiry.model';
import { DocumentCardsReplenishmentItemModel } from './service-orders/document-cards-replenishment-item.model';
import { DisconnectionApplicationModel, ExtendPowersModel } from './service-orders/employee-order.models';

/**
 * The record is spread last, so a case can replace the default actions, as the test of possible
 * actions does.
 */
const read = (docType: string, record: object = {}) => createDocumentFromDto({ docType, actions: ['sign_and_send', 'cancel'], ...record });
/**
 * A row without a Body gives its LoadExtraOptions instead, e.g. `{ rkoNameByPackageId: 4 }` for
 * the promo pack. An empty string counts as a Body, since `??` passes over null and undefined
 * only.
 */
const rowsOf = (claim: DocumentBaseModel) =>
  claim.getOwnDetails().map(({ Body, LoadExtraOptions, Title }) => [Title, Body ?? LoadExtraOptions]);

describe('the claims', () => {
  it.each([
    [
      DocumentTypes.doc_push_notify,
      { action: '1', deviceName: 'Телефон' },
      'Подключение push-уведомлений',
      [
        ['Тип', 'Подключение'],
        ['Устройство', 'Телефон'],
      ],
    ],
    [DocumentTypes.doc_push_notify, { action: 0 }, 'Отключение push-уведомлений', [['Тип', 'Отключение']]],
    [DocumentTypes.doc_push_notify, {}, 'Отключение push-уведомлений', []],
    [DocumentTypes.direct1c_connect_request, { signingAbility: 1 }, 'Заявка на подключение Велмора Коннект', []],
    [
      DocumentTypes.change_email,
      { newEmail: 'a@b.ru', firstname: 'Анна' },
      'Заявка на изменение Email',
      [['Новый адрес электронной почты', 'a@b.ru']],
    ],
    [DocumentTypes.promo_request, { packId: 4 }, 'Заявка на подключение акции', [['Пакет по акции', { rkoNameByPackageId: 4 }]]],
    [
      DocumentTypes.extension_powers,
      { lastname: 'Ёлкин', firstname: 'Павел', typeSign: '2', datePowersEnd: '2027-01-31' },
      'Заявление на продление полномочий сотрудника',
      [
        ['Доверенное лицо', 'Ёлкин Павел'],
        ['Роль в системе', { mapTypesSignes: '2' }],
        ['Дата окончания срока действия полномочий', '2027-01-31'],
      ],
    ],
    [
      DocumentTypes.request_cancel,
      {
        displayedFields: [
          { caption: 'Создан', value: '05.03.2026 12:30', fieldType: 'DATETIME' },
          { caption: 'Исполнен', value: 'ещё не исполнен', fieldType: 'DATETIME' },
        ],
      },
      'Запрос на отзыв документа',
      [
        ['Создан', '05.03.2026'],
        ['Исполнен', 'ещё не исполнен'],
      ],
    ],
  ])('have their title and rows: %s with %o', (type, record, title, rows) => {
    // The push cases cover an action given as text ('1') and as a number (0). A record without an
    // action gets the disconnection title but no row for it.
    const claim = read(type, record);
    // Arrays are compared with their length, so an expected `[]` also proves that absent fields
    // add no rows.
    expect([claim.IsOrder, claim.Title, rowsOf(claim)]).toEqual([true, title, rows]);
  });

  it('offer only the actions that are possible', () => {
    const actions = [DocumentTypes.change_email, DocumentTypes.enquiry_request, DocumentTypes.extension_powers].map(
      (type) => read(type, { actions: ['create', 'update', 'print', 'cancel', 'delete'] }).Actions,
    );
    // The same five actions go in for each type, so the differences come from the type alone. The
    // order counts too: what is left keeps the order in which it was given.
    expect(actions).toEqual([[], ['delete'], ['print', 'cancel', 'delete']]);
  });

  it('leave out empty fields when they are sent', () => {
    const powers = Object.assign(new ExtendPowersModel(), { ExtRefEmployee: '7', DatePowersEnd: '2027-01-31' });
    // `toEqual` treats a key with an undefined value like a missing one, so a model may do either
    // with an empty field. An empty string would fail.
    expect([powers, new DisconnectionApplicationModel()].map((claim) => claim.toDto())).toEqual([
      { empExtensionPowerExtRef: '7', datePowersEnd: '2027-01-31' },
      {},
    ]);
    // The amount is typed text with a space and a decimal comma. It is held as the number 1200.5
    // and sent as the text '1200.5', without the final zero.
    const line = new DocumentCardsReplenishmentItemModel({ cardId: '5', amount: '1 200,50' });
    expect([line.Amount, line.toDto(), new DocumentCardsReplenishmentItemModel().toDto()]).toEqual([
      1200.5,
      { cardId: '5', amount: '1200.5' },
      {},
    ]);
  });

  it.each([
    [{ dateBegin: '2024-02-01', dateEnd: '2024-02-29' }, ['За период', '01.02.2024 — 29.02.2024'], ['2024-02-01', '2024-02-29']],
    [{ dateBegin: '2024-02-01', dateEnd: '2024-02-01' }, ['За дату', '01.02.2024'], ['2024-02-01', '2024-02-01']],
    [{ dateBegin: '05.03.2026', dateEnd: '06.03.2026' }, ['За период', '05.03.2026 — 06.03.2026'], ['2026-03-05', '2026-03-06']],
    [{}, ['За дату', ''], ['', '']],
  ])('show and send the dates of an enquiry: %o', (record, named, written) => {
    const enquiry = read(DocumentTypes.enquiry_request, {
      ...record,
      allAcc: 'true',
      closedAcc: true,
      requestDocDate: '1.2.24',
    }) as DocumentEnquiryModel;
    const dto = enquiry.toDto() as Record<string, unknown>;
    // Equal dates are named as a single day, and so are missing ones, with an empty interval.
    expect([enquiry.PeriodCaption, enquiry.DatesInterval]).toEqual(named);
    // Both notations are sent with the year first, so '05.03.2026' becomes '2026-03-05'. Missing
    // dates are sent as empty strings, not left out.
    expect([dto['dateBegin'], dto['dateEnd']]).toEqual(written);
    // `toMatchObject` looks at the named keys only, so other fields of the enquiry can change
    // without failing here.
    expect(dto).toMatchObject({ allAcc: true, closedAcc: false, requestDocDate: '1.2.24' });
  });
});
