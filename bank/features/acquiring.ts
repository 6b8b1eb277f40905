/*
 * Registers the request for card acceptance and offers its two kinds, trade and internet, as a
 * public dictionary. The request has no checks of its own.
 */
import { DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { registerDocument } from '../documents/engine';
import { feature } from '../frame/feature';
import { publicService } from './dictionaries';

const requestTypes: DictionaryItemDto[] = [
  { id: 1, code: 'TRADE', caption: 'Торговый эквайринг' },
  { id: 2, code: 'INTERNET', caption: 'Интернет-эквайринг' },
];

/** The requests of companies that want to accept cards. An employee of the bank visits their shops first. */
export default feature('acquiring', ({ bank }) => {
  publicService(bank, DictionaryTypes.acquiring_request_type, () => requestTypes);
  registerDocument(bank, {
    type: DocumentTypes.acquiring_request,
    title: 'Заявка на эквайринг',
    // Nothing in this feature moves the request on from here; `isSent` and the revocation rules
    // decide what the company can still do with it.
    onSent: (document) => (document.status = DocumentStatuses.in_progress),
  });
});
