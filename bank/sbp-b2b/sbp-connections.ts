/*
 * Keeps no record of a company's connection to faster payments but calculates it from the claims
 * that the bank has carried out. connectionOf starts from nothing and applies each claim in turn
 * through carryOut, so the order of the claims matters. checkClaim tests a new claim against that
 * result before it is accepted. The trade points' kinds of activity are checked against
 * mccDictionary.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import type { SbpClaimDto, SbpTradePointDto } from 'corvane/sbp-b2b/connect/sbp-claim.dto';
import type { SbpMerchantDto, SbpServiceDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { BankDocument, documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { mccDictionary } from './mcc';

const wrongField = 4002;

/** The accounts and trade points that a company has connected. */
interface Connection {
  /** The accounts' numbers. */
  accounts: string[];
  merchants: SbpMerchantDto[];
  /**
   * Whether the company accepts incoming transfers. Payment codes depend on it: without it none
   * can be requested and existing ones count as closed.
   */
  takesTransfers: boolean;
}

const claimsOf = (bank: Bank, companyId: string) => documentsOf(bank).of(companyId, DocumentTypes.service_sbp_b2b_request);

/** Calculated from the claims that the bank has carried out. */
export function connectionOf(bank: Bank, companyId: string): Connection {
  // The starting value is also the result for a company without any carried-out claims, so callers
  // needn't check for a missing connection.
  const nothing: Connection = { accounts: [], merchants: [], takesTransfers: false };
  return claimsOf(bank, companyId)
    .filter(({ status }) => status === DocumentStatuses.end)
    .reduce(carryOut, nothing);
}

/** The connection as the app reads it. Without accounts there is none. */
export function describeConnection(bank: Bank, companyId: string): SbpServiceDto[] {
  const { accounts, merchants, takesTransfers } = connectionOf(bank, companyId);
  if (!accounts.length) return [];
  // Claims store only numbers, so the id is looked up among the present products and is empty if
  // the account is no longer there.
  const idOf = (number: string) => accountsOf(bank, companyId).find((account) => account.number === number)?.id ?? '';
  return [
    {
      accounts: accounts.map((account) => ({ accId: idOf(account), account })),
      merchants,
      b2bTransferIn: takesTransfers,
      b2bTransferOut: true,
    },
  ];
}

export function checkClaim(bank: Bank, claim: SbpClaimDto, companyId: string): void {
  const { accounts, merchants } = connectionOf(bank, companyId);
  const isWaiting = claimsOf(bank, companyId).some(({ status }) => status === DocumentStatuses.in_progress);
  // A new claim is checked against carried-out claims only. A waiting one could change that result
  // later, so just one may wait at a time.
  if (isWaiting) refuse(409, 4091, 'Банк ещё рассматривает предыдущую заявку на СБП');
  const canTake = (number?: string) => canConnect(bank, companyId, number) && !accounts.includes(number ?? '');
  // No change code means a full claim that connects accounts. At least one is needed and each must
  // be connectable and new; trade points are required only for incoming payments.
  if (!claim.changeTypeCode) {
    const wanted = assertArray(claim.accounts).map(({ accNumber }) => accNumber);
    const isIncoming = isSet(claim.incomingPayments);
    if (!wanted.length || !wanted.every(canTake)) refuse(400, wrongField, 'Выберите рублёвые счета, которые ещё не подключены');
    if (isIncoming && !assertArray(claim.tspList).length) refuse(400, wrongField, 'Добавьте торговую точку');
    assertArray(claim.tspList).forEach(checkPoint);
    return;
  }

  // Changes need an existing connection, so this also refuses a change after the service was
  // cancelled.
  if (!accounts.length) refuse(400, wrongField, 'Компания не подключена к СБП');
  const has = (text?: string) => Boolean(text?.trim());
  const isKnown = merchants.some(({ merchantRef }) => merchantRef === claim.merchantRef);
  // Typed by the enum, so a new kind of change won't compile without a rule here. All the rules
  // are evaluated, though only one is used, and so they must tolerate absent fields.
  const faults: Record<IChangeType, boolean> = {
    [IChangeType.CHANGE_ACC]: !accounts.includes(claim.account ?? '') || !canTake(claim.accountNew),
    [IChangeType.ADD_NEW_ACC]: !canTake(claim.accountNew),
    [IChangeType.CHANGE_TSP_NAME]: !isKnown || !has(claim.nameTtTspNew),
    [IChangeType.CHANGE_TSP_ADDRESS]: !isKnown || !has(claim.addressTspNew),
    [IChangeType.CHANGE_ACTIVITY]: !isKnown || !isCode(claim.activitySphereNew, claim.activityTypeNew),
    [IChangeType.ADD_TSP]: !assertArray(claim.tspList).length,
    [IChangeType.DELETE_TSP]: !isKnown,
    [IChangeType.CANCEL_SPB_SERVICE]: false,
  };
  // A code outside the enum finds no rule and counts as a fault.
  if (faults[claim.changeTypeCode as IChangeType] ?? true) refuse(400, wrongField, 'Проверьте, что нужно изменить');
  assertArray(claim.tspList).forEach(checkPoint);
}

/**
 * Returns a new connection and leaves the previous one as it was. It doesn't check the claim
 * again: a reference that matches no trade point simply changes nothing.
 */
function carryOut(connection: Connection, { body, id }: BankDocument): Connection {
  const claim = body as SbpClaimDto;
  const { accounts, merchants } = connection;
  // References are built from the claim's id and the point's position, so every recalculation
  // gives the same ones: the second point of claim "42" is "MB0000000422". Payment codes store
  // them, so changing this format would close existing codes.
  const points = assertArray(claim.tspList).map((point, index) => toMerchant(point, `MB${id.padStart(9, '0')}${index + 1}`));
  const changePoint = (change: Partial<SbpMerchantDto>) =>
    merchants.map((merchant) => (merchant.merchantRef === claim.merchantRef ? { ...merchant, ...change } : merchant));
  switch (claim.changeTypeCode) {
    case IChangeType.CHANGE_ACC:
      return { ...connection, accounts: accounts.map((number) => (number === claim.account ? String(claim.accountNew) : number)) };
    case IChangeType.ADD_NEW_ACC:
      return { ...connection, accounts: [...accounts, String(claim.accountNew)] };
    case IChangeType.CHANGE_TSP_NAME:
      return { ...connection, merchants: changePoint({ nameTtTsp: claim.nameTtTspNew }) };
    case IChangeType.CHANGE_TSP_ADDRESS:
      return { ...connection, merchants: changePoint({ addressTsp: claim.addressTspNew }) };
    case IChangeType.CHANGE_ACTIVITY:
      return { ...connection, merchants: changePoint({ activitySphere: claim.activitySphereNew, activityType: claim.activityTypeNew }) };
    case IChangeType.ADD_TSP:
      return { ...connection, merchants: [...merchants, ...points] };
    case IChangeType.DELETE_TSP:
      return { ...connection, merchants: merchants.filter(({ merchantRef }) => merchantRef !== claim.merchantRef) };
    case IChangeType.CANCEL_SPB_SERVICE:
      // Later claims start again from nothing, as if the company had never been connected.
      return { accounts: [], merchants: [], takesTransfers: false };
    default:
      // Accounts and points are added to the earlier ones, but the flag for incoming payments is
      // replaced by this claim's.
      return {
        accounts: [...accounts, ...assertArray(claim.accounts).map(({ accNumber }) => String(accNumber))],
        merchants: [...merchants, ...points],
        takesTransfers: isSet(claim.incomingPayments),
      };
  }
}

function toMerchant({ activitySphere, activityType, addressTsp, nameTtTsp = '' }: SbpTradePointDto, merchantRef: string): SbpMerchantDto {
  return { merchantRef, nameTtTsp, addressTsp, activitySphere, activityType };
}

function checkPoint({ activitySphere, activityType, addressTsp, contactPhoneTsp, nameTtTsp }: SbpTradePointDto): void {
  if (!nameTtTsp?.trim() || !addressTsp?.trim()) refuse(400, wrongField, 'Укажите название и адрес торговой точки');
  if (!isCode(activitySphere, activityType)) refuse(400, wrongField, 'Выберите вид деятельности торговой точки');
  // The phone is expected as digits only, a 7 and ten more, such as "79161234567".
  if (!/^7\d{10}$/.test(contactPhoneTsp ?? '')) refuse(400, wrongField, 'Укажите телефон торговой точки');
}

/**
 * The code must belong to the named sphere: "1731" passes with "Строительство и монтаж" but not
 * with "Общественное питание". A sphere's data may be a single object instead of a list, as for
 * "Консультации", hence assertArray.
 */
function isCode(sphere?: string, code?: string): boolean {
  const found = assertArray(mccDictionary.sbpMccDicElement).find(({ businessCat }) => businessCat === sphere);
  return assertArray(found?.data).some(({ mcc }) => mcc === code);
}

function accountsOf(bank: Bank, companyId: string) {
  return productBook(bank, bank.company(companyId)!).accounts;
}

function canConnect(bank: Bank, companyId: string, number?: string): boolean {
  const account = accountsOf(bank, companyId).find((one) => one.number === number);
  // Only rouble payment accounts with the status NEW qualify. An unknown number finds no account
  // and gives false.
  return account?.currency === 'RUB' && account.status === ProductStatusType.NEW && account.type === AccountTypes.PAYMENT;
}
