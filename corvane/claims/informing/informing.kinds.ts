/*
 * Registers the claim for notices with the document framework: how to create an empty one, how to
 * describe it when it is signed, and which component shows it. The signing subject names the
 * account and prefers the old contact, since that is the one under which existing notices are
 * known.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { aboutUntilDone, free, lasting, ownRows } from 'corvane/document/kinds/signing-terms';
import { SmsInformCreateOrderCorporateModel } from './sms-inform-create-order-corporate.model';

export const informingKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_sms_inform,
    title: 'Заявка на информирование',
    isClaim: true,
    create: () => new SmsInformCreateOrderCorporateModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: aboutUntilDone(
        ({ AccId }: SmsInformCreateOrderCorporateModel) => AccId,
        ({ NewContact, OldContact }) => OldContact || NewContact,
      ),
      rows: (claim: SmsInformCreateOrderCorporateModel) => [
        ...ownRows(claim),
        // A claim that ends the notices has no new contact, so the old one is shown.
        ['Прежний контакт', !claim.NewContact && claim.OldContact],
      ],
    },
    details: {
      // The dynamic import loads the component's code at the first call, not together with this
      // list.
      view: () => import('./request-sms-inform.component').then(({ RequestSmsInformComponent }) => RequestSmsInformComponent),
    },
  },
];
