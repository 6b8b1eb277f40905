/*
 * Describes the account restriction document: its type, its title, a factory for new models and no
 * signing.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { AccountStayModel } from './core/models/account-stay.model';

export const productKinds: DocumentKind[] = [
  { type: DocumentTypes.account_stay, title: 'Ограничение по счёту', create: () => new AccountStayModel(), signing: 'never' },
];
