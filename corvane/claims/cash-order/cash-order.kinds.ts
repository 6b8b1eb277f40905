/*
 * Describes the three types of cash claims to the rest of the document code: how a record becomes
 * a model, what signing has to consider, and which form and view belong to it. The types share the
 * check for a missed day and differ mainly in what they cost the account. Views and the day check
 * are imported inside functions, so building the list doesn't load them.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { Cost, free, lookUp, ownRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { CashOrderTypes } from './data/cash-order-types.enum';
import { createCashOrder, DocumentCashOrderModel } from './data/document-cash-order.model';
import { DocumentCashOrderElectronicAnnouncementModel } from './data/document-cash-order-electronic-announcement.model';
import { DocumentCashOrderElectronicCheckbookModel } from './data/document-cash-order-electronic-checkbook.model';

/**
 * A missing or different `CashOrderType` counts as a paper cheque order. Both the cost and the
 * form address below rely on this.
 */
const isExchange = (document: FormDocument & { CashOrderType?: CashOrderTypes }) => document.CashOrderType === CashOrderTypes.exchange;

/** The money leaves the account at the counter. */
const payOut = ({ AccId, Amount, IssueDate }: DocumentCashOrderModel): Cost[] => [{ account: AccId, amount: Amount, day: IssueDate }];

/**
 * The order is handed to `findMissedDay` once its module has been loaded, so the answer can't be
 * there synchronously.
 */
const hasMissedDay = (order: DocumentCashOrderModel) =>
  lookUp(
    () => import('./data/find-missed-day'),
    ({ findMissedDay }) => findMissedDay(order),
  );

export const cashOrderKinds: DocumentKind[] = [
  {
    type: DocumentTypes.cash_order,
    title: 'Заказ наличных',
    isCash: true,
    isClaim: true,
    // The record is passed on because this one type covers two claims, paper cheque and exchange,
    // and the record tells which it is.
    create: (record) => createCashOrder(record),
    signing: {
      // An exchange takes nothing from the account, so its list of costs is empty. A paper cheque
      // order of 7000 gives one cost of 7000 for its `IssueDate`.
      cost: (order: DocumentCashOrderModel) => (isExchange(order) ? [] : payOut(order)),
      obstacle: hasMissedDay,
      subject: repeatable,
      rows: ownRows,
    },
    formAddress: (document) => `/cabinet/cash-order/${isExchange(document) ? 'exchange' : 'paper-checkbook'}`,
    details: { view: () => import('./views/cash-order.component').then(({ CashOrderComponent }) => CashOrderComponent) },
  },
  {
    type: DocumentTypes.electronic_checkbook_order,
    title: 'Заказ наличных по электронному чеку',
    isCash: true,
    isClaim: true,
    create: () => new DocumentCashOrderElectronicCheckbookModel(),
    signing: { cost: payOut, obstacle: hasMissedDay, subject: repeatable, rows: ownRows },
    formAddress: '/cabinet/cash-order/electronic-checkbook',
    details: {
      view: () =>
        import('./views/electronic-checkbook-order.component').then(
          ({ ElectronicCheckbookOrderComponent }) => ElectronicCheckbookOrderComponent,
        ),
    },
  },
  {
    type: DocumentTypes.electronic_contribution_order,
    title: 'Внесение наличных',
    isCash: true,
    isClaim: true,
    // Cash is brought in here, so `payOut` would wrongly count the amount as leaving the account.
    create: () => new DocumentCashOrderElectronicAnnouncementModel(),
    signing: { cost: free, obstacle: hasMissedDay, subject: repeatable, rows: ownRows },
    formAddress: '/cabinet/cash-order/contribution',
    details: {
      view: () =>
        import('./views/electronic-contribution-order.component').then(
          ({ ElectronicContributionOrderComponent }) => ElectronicContributionOrderComponent,
        ),
    },
  },
];
