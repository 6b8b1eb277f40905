/*
 * Publishes contracts, declarations, reference lists and limits for foreign trade, and takes in
 * files of supporting documents. Setting up the feature registers the kinds of documents first and
 * then recalls past receipts. Most routes only read: contractsOf gives the current company's
 * contracts and declarations, and the settings come from constants that the claim modules own.
 * Notices are written on demand by a hook, and a request for a control statement adds a new
 * document.
 */
import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import type { InqConfEntriesDto } from 'corvane/currency-control/certificate/inq-conf-entries.model';
import type { NonresidentAggregatorDto } from 'corvane/currency-control/currency-control.service';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { importCertificates } from '../currency-control/certificate-file';
import { claimSettings, closeGrounds, registerContractClaims } from '../currency-control/claims';
import { contractsOf } from '../currency-control/contract-book';
import { recallReceipts, registerNotices, writeNotices } from '../currency-control/notices';
import { limits, registerRegistrations } from '../currency-control/registrations';
import { mandatoryPercent, registerTransitOrders } from '../currency-control/transit-orders';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { readForm } from '../frame/read-form';
import { serviceProperties } from './service-properties';

const confDocEntries: InqConfEntriesDto['confDocEntries'] = {
  confDocTypeEntries: [
    { code: '01_3', description: 'Товары вывезены или ввезены по декларации' },
    { code: '02_3', description: 'Товары вывезены без декларации' },
    { code: '02_4', description: 'Товары ввезены без декларации' },
    { code: '03_3', description: 'Товары переданы за пределами России' },
    { code: '03_4', description: 'Товары получены за пределами России' },
    { code: '04_3', description: 'Работы выполнены, услуги оказаны резидентом' },
    { code: '04_4', description: 'Работы выполнены, услуги оказаны нерезидентом' },
    { code: '15_3', description: 'Имущество передано резидентом в аренду' },
  ],
  deliveryTypeEntries: [
    { code: '1', description: 'Нерезидент уже заплатил аванс' },
    { code: '2', description: 'Нерезидент заплатит позже' },
    { code: '3', description: 'Резидент уже заплатил аванс' },
    { code: '4', description: 'Резидент заплатит позже' },
  ],
};

const aggregators: NonresidentAggregatorDto[] = [
  { id: 1, name: 'ORIENT MARKETPLACE SERVICES PTE. LTD.', countryCode: '702' },
  { id: 2, name: 'SILK ROAD FREIGHT EXCHANGE LLP', countryCode: '398' },
];

/**
 * Turns a plain object into the client's list of settings: { A: '1' } becomes { docSettings: [{
 * name: 'A', value: '1' }] }. Values must be strings, so numbers are converted by the callers.
 */
const toList = (settings: Record<string, string>) => ({ docSettings: Object.entries(settings).map(([name, value]) => ({ name, value })) });

/** The control of foreign trade: the companies' contracts, their documents and the payments under them. */
export default feature('currency-control', ({ app, bank, at }) => {
  const { EndPoints } = CurrencyControlModuleOptions.Instance;

  registerRegistrations(bank);
  registerContractClaims(bank);
  registerNotices(bank);
  registerTransitOrders(bank);
  // Comes after the registrations above, so the kinds of documents are known by the time past
  // receipts are recalled.
  bank.keep('past-receipts', () => recallReceipts(bank));
  /** Writes the missing notices whenever their list is read. */
  app.addHook<{ Querystring: { doc_type?: string } }>('preHandler', async ({ company, query }) => {
    // A preHandler runs before the route's own handler, so the list that is read already holds the
    // new notices. The test looks at doc_type in the query, not at the path, and skips requests
    // without a company.
    if (company && query.doc_type === DocumentTypes.transfer_to_transit) writeNotices(bank, company.id);
  });
  serviceProperties(bank, 'SERVICES/UL_CURR', () => ({ VBK_REQUEST: 'true' }));

  app.get(at(EndPoints.GetDealPassList), ({ company }) => ({ dealPass: contractsOf(bank, company).contracts }));
  app.get(at(EndPoints.GetGtdConfDocList), ({ company }) => ({ gtdConfDoc: contractsOf(bank, company).declarations }));
  // Only declarations with an acceptDate are listed. The client expects the contract's number as
  // unk here, so dpNum is renamed and the other fields pass unchanged.
  app.get(at(EndPoints.GetSupportDocuments), ({ company }) => ({
    supportDocDicElement: contractsOf(bank, company)
      .declarations.filter(({ acceptDate }) => acceptDate)
      .map(({ dpNum: unk, ...paper }) => ({ ...paper, unk })),
  }));
  app.get(at(EndPoints.GetInqConfEntries), (): InqConfEntriesDto => ({ confDocEntries }));
  // The second list has no settings, but it still needs its shape: toList({}) gives { docSettings:
  // [] }.
  app.get(at(EndPoints.GetInqConfOptions), () => ({ inqConfSettings: toList(claimSettings), confDocSettings: toList({}) }));
  // limitAmount comes after the spread, so it would win over a setting of the same name in
  // claimSettings. The credit options below differ only in taking the limit for credit agreements.
  app.get(at(EndPoints.GetContractOptions), () =>
    toList({ ...claimSettings, limitAmount: String(limits[DocumentTypes.dealpass_contr_181]) }),
  );
  app.get(at(EndPoints.GetCreditOptions), () => toList({ ...claimSettings, limitAmount: String(limits[DocumentTypes.dealpass_cred_181]) }));
  // The percentage comes from the module that registers transit orders, so the client and that
  // module work with one value.
  app.get(at(EndPoints.GetCurrTransitOptions), () => toList({ AMOUNT_SELL_PERC: String(mandatoryPercent) }));
  app.get(at(EndPoints.GetNonresidentAggregators), () => ({ nonresidentAggregatorDicElement: aggregators }));
  app.get(at(EndPoints.DealPassCloseGrounds), () => ({ dealPassCloseGroundList: closeGrounds }));

  app.post(at(DocumentModuleOptions.Instance.EndPoints.ImportConf181Document), async (request) => {
    const { file } = await readForm(request);
    // A form without a file is passed on as an empty text, so importCertificates has to cope with
    // that case.
    return importCertificates(bank, request.company, request.user.login, file?.content.toString('utf8') ?? '');
  });

  app.post<{ Body?: { dealpassId?: string } }>(at(EndPoints.BankControlStatement), ({ body, company, user }) => {
    // Both ids are compared as strings, so 5 and '5' match. A missing id turns into 'undefined'
    // and finds no contract.
    const contract = contractsOf(bank, company).contracts.find(({ id }) => String(id) === String(body?.dealpassId));
    // One refusal covers an unknown contract and a contract that has no dpNum yet.
    if (!contract?.dpNum) return refuse(400, 4002, 'Ведомость ведут только по контрактам на учёте');
    // The document's body uses other names than the contract: contrDate becomes contractDate,
    // contrNum contractNumber and dpNum dpnum.
    const { contrDate: contractDate, contrNum: contractNumber, dpNum: dpnum } = contract;
    // The statement is added directly with the status send, so the user has no draft to sign or
    // send.
    const document = documentsOf(bank).add({
      companyId: company.id,
      type: DocumentTypes.inq_statement_181,
      body: { contractDate, contractNumber, dpnum },
      createdBy: user.login,
      status: DocumentStatuses.send,
    });
    // The client gets only what toIdentity makes of the document, not the stored document itself.
    return documentsOf(bank).toIdentity(document);
  });
});
