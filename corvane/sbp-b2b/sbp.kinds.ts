import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { SbpConnectRequestOrderModel } from './connect/sbp-connect-request-order.model';
import { SbpOuntgoingPaymentOrderModel } from './outgoing/sbp-ountgoing-payment-order.model';
import { SbpPaymentLinkOrderModel } from './qr-code/sbp-payment-link-order.model';
import { SbpIncomingPaymentModel } from './transfers/sbp-incoming-payment.model';

const heading = { title: 'Перевод через СБП', icon: 'sbp' };

export const sbpKinds: DocumentKind[] = [
  {
    type: DocumentTypes.service_sbp_b2b_request,
    title: 'Заявка на подключение к СБП',
    hasPrintForm: false,
    isClaim: true,
    create: () => new SbpConnectRequestOrderModel(),
    details: {
      heading: { title: 'Заявка', icon: 'sbp' },
      view: () => import('./connect/sbp-request.component').then(({ SbpRequestComponent }) => SbpRequestComponent),
    },
  },
  {
    type: DocumentTypes.outgoing_sbp_transfers_b2b,
    title: 'Исходящий платеж СБП',
    isFasterPayment: true,
    create: () => new SbpOuntgoingPaymentOrderModel(),
    details: { heading },
  },
  {
    type: DocumentTypes.incoming_sbp_transfers_b2b,
    title: 'Входящий платёж СБП',
    isFasterPayment: true,
    create: () => new SbpIncomingPaymentModel(),
    details: { heading },
  },
  {
    type: DocumentTypes.payment_link_request,
    title: 'QR-код и ссылка для оплаты',
    isClaim: true,
    create: () => new SbpPaymentLinkOrderModel(),
    details: { heading: { title: 'QR-код и ссылка', icon: 'sbp' } },
  },
];
