/*
 * Looks through all services of a company for its connected accounts and trade points.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import type { SbpMerchantDto, SbpServiceDto } from './sbp-service.dto';

/** Keeps the accounts that are connected to faster payments, in the given order. */
export function getConnectedAccounts<T extends { Id: string }>(services: SbpServiceDto[], accounts: T[]): T[] {
  // Ids are compared as text, so an `accId` of 7 matches the account "7". An account listed in two
  // services still appears once.
  const ids = new Set(services.flatMap((service) => assertArray(service.accounts)).map(({ accId }) => String(accId)));
  return accounts.filter(({ Id }) => ids.has(String(Id)));
}

export function getMerchants(services: SbpServiceDto[]): SbpMerchantDto[] {
  return services.flatMap(({ merchants }) => assertArray(merchants));
}

export function isConnected(services: SbpServiceDto[]): boolean {
  // Accounts alone decide this: a service that has trade points but no accounts doesn't count as
  // connected.
  return services.some(({ accounts }) => assertArray(accounts).length > 0);
}
