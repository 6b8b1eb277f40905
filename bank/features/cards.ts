/*
 * Answers the requests about a company's cards: history, limits, free service, locking, opening
 * and requisites. Most routes find the card in the company's book first and then work on its
 * operations, or save a document that the document engine takes further. The module options are
 * set at the start, because the addresses of many routes are read from them. A timer closes due
 * cards every minute for as long as the server runs.
 */
import dayjs from 'dayjs';

import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { CardEndPoints, cardLimitInfoService } from 'corvane/products/cards/card.end-points';
import { CardModuleOptions } from 'corvane/products/cards/card-module.options';
import { CardLimitFilter } from 'corvane/products/cards/enums/card-limits.enums';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { velmoraCardOptions, velmoraProductOptions } from 'src/app.mobile/options/velmora-products.options';
import { Card, findCard } from '../cards/card-book';
import { closeDueCards, registerCardClaims } from '../cards/card-claims';
import { cardHoldersOf } from '../cards/card-holders';
import { registerCardIssue } from '../cards/card-issue';
import { describeLimits } from '../cards/card-limits';
import { cardDescriptions, cardPrograms, limitInfo, lockReasons, paymentSystems } from '../cards/card-offers';
import { getSpent, HistoryQuery, operationsOf, selectPage } from '../cards/card-operations';
import { revealCard } from '../cards/card-reveal';
import { DocumentBody } from '../documents/document-kind';
import { documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { Company, User } from '../frame/people';
import { publicService } from './dictionaries';
import { productBook } from './products';

/** The monthly spending from which a card is free of charge. */
const freeFrom = 30_000;

interface CardQuery {
  card_id?: string;
}

/** The requests about a company's cards. */
export default feature('cards', ({ app, bank, at }) => {
  CardModuleOptions.setOptions(velmoraCardOptions);
  // Has to come before `Instance` is read below, as the addresses are taken from it once, while
  // the routes are being registered.
  ProductModuleOptions.setOptions(velmoraProductOptions);
  const endPoints = ProductModuleOptions.Instance.ProductEndPoints;
  const { ClaimCardDetails, ClaimEmployeeInfoForVirtualCard } = DocumentModuleOptions.Instance.EndPoints;
  registerCardClaims(bank);
  registerCardIssue(bank);
  // `unref` lets the process exit although the timer is still set, and the hook stops it when the
  // server closes, so that it doesn't go on working on a bank no longer served.
  const everyMinute = setInterval(() => closeDueCards(bank), 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
  publicService(bank, DictionaryTypes.card_payment_sys, () => paymentSystems);
  publicService(bank, cardLimitInfoService, () => limitInfo);

  app.get<{ Params: { cardId: string }; Querystring: HistoryQuery }>(
    at(`${endPoints.GetCardHistory}/:cardId`),
    ({ company, params, query }) => selectPage(operationsOf(bank, company, findCard(bank, company, params.cardId)), query),
  );
  app.get<{ Querystring: CardQuery & { dateFrom?: string; dateTo?: string } }>(at(endPoints.GetCardHistoryMobile), ({ company, query }) => {
    // Turns `20260509` into `2026-05-09`, so that it can be compared as text with the time of an
    // operation. Text of any other length stays as it is, and a missing date sets no bound.
    const toDay = (date?: string) => date?.replace(/^(....)(..)(..)$/, '$1-$2-$3');
    const [from, to] = [toDay(query.dateFrom), toDay(query.dateTo)];
    const operations = operationsOf(bank, company, findCard(bank, company, query.card_id));
    // Both bounds are inclusive. A time such as `2026-05-09T08:00` sorts after its bare date,
    // which suits the lower bound; for the upper one it is cut to the date, or the operations of
    // the last day would be lost.
    return { corpCardStatement: operations.filter(({ dtime }) => (!from || dtime >= from) && (!to || dtime.slice(0, 10) <= to)) };
  });
  app.get<{ Querystring: { id?: string } }>(at(CardEndPoints.Transaction), ({ company, query: { id = '' } }) => {
    // An operation's id starts with its card's id and a dash, so `17-5` is looked for among the
    // operations of card 17. Card ids must therefore contain no dash themselves.
    const [cardId] = id.split('-');
    const found = operationsOf(bank, company, findCard(bank, company, cardId)).find(({ docRef }) => docRef === id);
    return found ?? refuse(404, 4040, 'Операция не найдена');
  });

  app.get<{ Querystring: CardQuery }>(at(CardEndPoints.Limits), ({ company, query }) => ({
    limits: describeLimits(bank, company, findCard(bank, company, query.card_id)),
  }));
  app.get<{ Querystring: CardQuery }>(at(CardEndPoints.Info), ({ company, query }) => {
    findCard(bank, company, query.card_id);
    return { cobrand: '' };
  });
  // The sum is written as whole thousands followed by three zeros: 30 000 / 1000 gives 30 and then
  // ` 000`. A new threshold has to be a multiple of 1000 to be shown correctly.
  app.get(at(CardEndPoints.FreeConditions), () => [{ info1: `Оплатите картой покупки на ${freeFrom / 1000} 000 ₽ до` }]);
  app.get<{ Querystring: CardQuery }>(at(CardEndPoints.Discount), ({ company, query }) => {
    const operations = operationsOf(bank, company, findCard(bank, company, query.card_id));
    // What is still to be spent this month: after purchases of 12 500.50 the answer is `17499.50`.
    // Once the threshold is passed it stays at zero instead of turning negative.
    const left = Math.max(0, freeFrom - getSpent(operations, CardLimitFilter.AllRetailUsagesCard, 'month'));
    return { freeAmount: left.toFixed(2), datePeriod: dayjs().endOf('month').format('YYYY-MM-DD') };
  });

  app.get(at(endPoints.GetProgCard), () => cardPrograms);
  app.get(at(endPoints.GetCardLockReasons), () => lockReasons);
  app.get(at(endPoints.GetCardDescription), () => cardDescriptions);

  // The common path of the three routes below: the document is saved for the company and user of
  // the request, and the client gets only its identity back.
  const save = (company: Company, user: User, type: DocumentTypes, body: DocumentBody) => {
    const books = documentsOf(bank);
    return books.toIdentity(books.save(company.id, user.login, type, { ...body }));
  };
  // Locking and unlocking share one document type and differ only in the action, `0` to lock and
  // `1` to unlock. It is written after the body's fields, so a value sent by the client can't
  // replace it.
  app.post<{ Body: DocumentBody }>(at(endPoints.PostLockCard), ({ body, company, user }) =>
    save(company, user, DocumentTypes.card_block_request, { ...body, blockAction: '0' }),
  );
  app.post<{ Body: DocumentBody }>(at(endPoints.PostUnlockCard), ({ body, company, user }) =>
    save(company, user, DocumentTypes.card_block_request, { ...body, blockAction: '1' }),
  );
  app.post<{ Body: DocumentBody }>(at(CardEndPoints.OpenCard), ({ body, company, user }) =>
    save(company, user, DocumentTypes.open_card_request, { ...body }),
  );

  // The query carries a document's id here, not a card's.
  app.get<{ Querystring: { doc_id?: string } }>(at(endPoints.GetCardParams), ({ company, query }) => ({
    cardParam: revealCard(bank, company, query.doc_id ?? ''),
  }));

  // Needs no handlers, as the route below adds its documents with their final status already set.
  registerDocument(bank, { type: DocumentTypes.card_details_request, title: 'Заявка на запрос реквизитов виртуальной карты' });
  app.put<{ Querystring: CardQuery }>(at(ClaimCardDetails), ({ company, query, user }) => {
    const card = findCard(bank, company, query.card_id);
    const phone = card.phoneSmsInform;
    // A card without a phone gets an ordinary answer with an error text, not a refusal, and
    // neither a message nor a document is made.
    if (!phone) return { errorText: 'К карте не подключён телефон для SMS' };
    // The number comes from the book's `pans` by the card's id and goes out in the message, while
    // the answer to the request only says ok.
    bank.send({ to: phone, channel: 'sms', text: describeRequisites(card, productBook(bank, company).pans[card.id]) });
    const body = { accId: card.id, accNumber: card.number };
    const status = DocumentStatuses.end;
    documentsOf(bank).add({ companyId: company.id, type: DocumentTypes.card_details_request, body, createdBy: user.login, status });
    return { result: 'ok' };
  });

  /** Everybody who may hold a virtual card, or all data of one of them. */
  app.get<{ Querystring: { id?: string } }>(at(ClaimEmployeeInfoForVirtualCard), ({ company, query: { id } }) => {
    const holders = cardHoldersOf(bank, company);
    // Without an id the list carries just names and ids; the full record is given for one employee
    // at a time.
    if (!id) return holders.map(({ employeeId, fullName }) => ({ employeeId, fio: fullName }));
    return holders.find(({ employeeId }) => employeeId === id) ?? refuse(404, 4040, 'Сотрудник не найден');
  });
});

function describeRequisites({ expire = '' }: Card, number: string): string {
  // `1234567890123456` becomes `1234 5678 9012 3456`: the lookahead demands a further character
  // after each four digits, so no space follows the last group. An expiry of `0528` becomes
  // `05/28`.
  return `Карта ${number.replace(/\d{4}(?=.)/g, '$& ')}, срок ${expire.replace(/^(..)/, '$1/')}`;
}
