import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { SmsInformCreateOrderCorporateModel } from './sms-inform-create-order-corporate.model';

export const informingKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_sms_inform,
    title: 'Заявка на информирование',
    isClaim: true,
    create: () => new SmsInformCreateOrderCorporateModel(),
    details: {
      view: () => import('./request-sms-inform.component').then(({ RequestSmsInformComponent }) => RequestSmsInformComponent),
    },
  },
];
