/*
 * Checks how documents are translated between the server's form and the app's models: identities,
 * modules, status badges, answers and the fields that are sent. The cases pass plain objects to
 * the real classes and functions and share no state, so each can run alone.
 */
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption, getMergedStatusCssClass } from 'corvane/document/core/merged-statuses';
import { unwrapDocumentBaseResponse } from 'corvane/document/create-document';
import { AttachmentModel } from './attachment.model';
import { DocumentSalarySheetModel } from 'corvane/other-front-ends/document/models/document-salary-sheet.model';
import { P2PTransferInfoModel } from './p2p-transfer-info.model';
import { ComissionTransferResponse } from './transfer-responses';

describe('documents on the wire', () => {
  it('have no type when the app does not know it', () => {
    const dto = { docModule: 'rozuvoz_curr', docType: 'doc_platpor_curr', id: 42 };
    expect(DocumentIdentity.fromDto(dto)).toMatchObject({ DocModule: 'rozuvoz_curr', DocType: 'doc_platpor_curr', Id: 42 });
    // Every object inherits a toString, so a plain property lookup in the enum would find
    // something here. Only the enum's own members may count as types.
    expect(DocumentIdentity.fromDto({ ...dto, docType: 'toString' })).toMatchObject({ DocType: undefined, Id: 42 });
  });

  // A missing type falls back to the same module as doc_platpor.
  it.each([
    [undefined, 'rozuvoz'],
    [DocumentTypes.doc_platpor, 'rozuvoz'],
    [DocumentTypes.dealing_rate_draft, 'rozuvoz_curr'],
  ])('of type %s belong to the module %s', (type, module) => expect(getDocumentModuleByType(type)).toBe(module));

  // The sign status arrives as a text or a number, '2' or 2, and toSignStatus has to accept both.
  // The fourth column picks the wording for claims, whose Russian caption is feminine. In the last
  // row no merged caption exists, so the bank's own words are shown.
  it.each([
    ['a payment on its way', DocumentStatuses.send, '2', false, 'send', 'Отправлен'],
    ['a declined claim', DocumentStatuses.decline, 2, true, 'decline', 'Отклонена банком'],
    ['a pair without a badge of its own', DocumentStatuses.send, '0', false, 'send', 'Слова банка'],
  ])('show %s as one badge', (_, Status, signStatus, isOrder, cssClass, caption) => {
    const status = { Status, SignStatus: toSignStatus(signStatus), StatusCaption: 'Слова банка' };
    expect([getMergedStatusCssClass(status, isOrder), getMergedStatusCaption(status, isOrder)]).toEqual([cssClass, caption]);
  });

  it('are read in all forms that the server uses', () => {
    const document = { id: '1', actions: ['view', 'copy'] };
    // A single document comes without a list around it and still has to give an array.
    expect(unwrapDocumentBaseResponse({ document })).toEqual([document]);
    expect(unwrapDocumentBaseResponse(null)).toEqual([]);
    expect(new ComissionTransferResponse({ amount: '12.5', success: 'true' })).toMatchObject({ Amount: 12.5, Success: true });
    // Only the text 'true' means success, so a boolean true is read as false; the cast gets it
    // past the compiler. The missing amount becomes 0.
    expect(new ComissionTransferResponse({ success: true as never })).toMatchObject({ Amount: 0, Success: false });
    // Without an amount of its own, the payer's side takes over the payee's.
    expect(new P2PTransferInfoModel({ payeeAmount: '10' }).PayerAmount).toBe(10);

    const [file] = AttachmentModel.prepareData({ id: 3, filename: 'a.pdf', filetype: 'pdf' }, 7);
    // The address ends with the second argument of prepareData and then the file's id.
    expect(file.toLoad()).toMatchObject({ fileName: 'a.pdf', type: 'pdf', url: expect.stringMatching(/\/7\/3$/) as string });
    // With nothing but an id, both addresses stay undefined instead of being built from missing
    // parts.
    const { URI, AttachUrl } = new AttachmentModel({ id: 3 });
    expect([URI, AttachUrl]).toEqual([undefined, undefined]);
  });

  it('of a currency purchase leave out the fields of a transfer', () => {
    // Amount and AccId get values so that a key which is dropped only when empty would be noticed.
    // Object.keys also lists keys whose value is undefined, so the keys themselves have to be
    // absent.
    const dto = Object.keys(Object.assign(new DocumentSalarySheetModel(), { Amount: 5, AccId: 1 }).toDto());
    expect(dto.filter((key) => ['amount', 'accId', 'agreeRules', 'docDate'].includes(key))).toEqual([]);
    expect(dto).toContain('amountCredit');
  });
});
