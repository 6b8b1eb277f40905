/*
 * Registers the claim for the check of people and the terms for signing it. The claim's subject is
 * the account to be charged, so AccId should be set before signing.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { about, chargesService, lasting, ownRows } from 'corvane/document/kinds/signing-terms';
import { LumerantOrderModel } from './lumerant-order.model';

export const lumerantKinds: DocumentKind[] = [
  {
    type: DocumentTypes.lumerant_emp_on,
    title: 'Заявление на подключение услуги «Люмерант»',
    isClaim: true,
    create: () => new LumerantOrderModel(),
    signing: { cost: chargesService, obstacle: lasting, subject: about(({ AccId }: LumerantOrderModel) => AccId), rows: ownRows },
  },
];
