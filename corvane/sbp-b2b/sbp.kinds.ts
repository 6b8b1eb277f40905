/*
 * Describes the four SBP document types as entries of one array: how to create a model of each,
 * how it is signed and how its details are headed. The entries hold functions rather than ready
 * objects, so models are made and some code is loaded only when such a function is called. The
 * signing terms differ most: the outgoing transfer works out its own cost, obstacle and rows,
 * while incoming ones are never signed.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { about, aboutUntilDone, free, lasting, lookUp, ownRows, pageRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { SbpConnectRequestOrderModel } from './connect/sbp-connect-request-order.model';
import { SbpOuntgoingPaymentOrderModel } from './outgoing/sbp-ountgoing-payment-order.model';
import { dynamicCode } from './outgoing/sbp-payment-info.dto';
import { SbpPaymentLinkOrderModel } from './qr-code/sbp-payment-link-order.model';
import { SbpIncomingPaymentModel } from './transfers/sbp-incoming-payment.model';

/**
 * Both transfer kinds share this one object, so a change here shows in the details of both.
 */
const heading = { title: 'Перевод через СБП', icon: 'sbp' };

export const sbpKinds: DocumentKind[] = [
  {
    type: DocumentTypes.service_sbp_b2b_request,
    title: 'Заявка на подключение к СБП',
    hasPrintForm: false,
    isClaim: true,
    create: () => new SbpConnectRequestOrderModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      // Changes of the service are made one after the other.
      subject: aboutUntilDone(({ accounts, ChangeType }: SbpConnectRequestOrderModel) =>
        ChangeType ? 'company' : accounts.flatMap(({ accNumber }) => accNumber ?? []),
      ),
      rows: pageRows,
    },
    details: {
      heading: { title: 'Заявка', icon: 'sbp' },
      // The import sits inside the function, so the component is loaded when the details are first
      // opened and not together with this list.
      view: () => import('./connect/sbp-request.component').then(({ SbpRequestComponent }) => SbpRequestComponent),
    },
  },
  {
    type: DocumentTypes.outgoing_sbp_transfers_b2b,
    title: 'Исходящий платеж СБП',
    isFasterPayment: true,
    create: () => new SbpOuntgoingPaymentOrderModel(),
    signing: {
      isJoint: true,
      // The commission is charged on top of the amount to the same account: 1000 with a commission
      // of 15 gives a cost of 1015. A missing amount or commission counts as 0, and the account
      // number stands in when there is no AccId.
      cost: ({ AccId, AccNumber, Amount = 0, CommisionAmount = 0 }: SbpOuntgoingPaymentOrderModel) => [
        { account: AccId ?? AccNumber, amount: Amount + CommisionAmount },
      ],
      // The module with the check is imported only when the lookup runs. The code's id is passed
      // on as it is, also when the transfer has none.
      obstacle: ({ QrCodeId }: SbpOuntgoingPaymentOrderModel) =>
        lookUp(
          () => import('./outgoing/find-code-obstacle'),
          ({ findCodeObstacle }) => findCodeObstacle(QrCodeId),
        ),
      // Other codes can be paid any number of times.
      subject: about(({ QrCodeId, QrCodeType }: SbpOuntgoingPaymentOrderModel) => (QrCodeType === dynamicCode ? QrCodeId : undefined)),
      rows: (transfer: SbpOuntgoingPaymentOrderModel) => [
        ['Счёт списания', transfer.AccNumber],
        ['Назначение платежа', transfer.Description],
        ...ownRows(transfer),
      ],
    },
    details: { heading },
  },
  {
    type: DocumentTypes.incoming_sbp_transfers_b2b,
    title: 'Входящий платёж СБП',
    isFasterPayment: true,
    create: () => new SbpIncomingPaymentModel(),
    signing: 'never',
    details: { heading },
  },
  {
    type: DocumentTypes.payment_link_request,
    title: 'QR-код и ссылка для оплаты',
    isClaim: true,
    create: () => new SbpPaymentLinkOrderModel(),
    signing: { cost: free, obstacle: lasting, subject: repeatable, rows: ownRows },
    details: { heading: { title: 'QR-код и ссылка', icon: 'sbp' } },
  },
];
