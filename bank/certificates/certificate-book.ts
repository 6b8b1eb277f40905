/*
 * Keeps the signing means of the bank's users in one array, which is held under a key of
 * `bank.keep`. The starting entries are generated from the users and their companies, and `add`
 * and `remove` change the same array later. The lookups match on the login, while `remove` goes by
 * id alone. `isSigned` verifies with the public key in an entry's token, so the generated entries,
 * which have no token, can't pass it.
 */
import { randomInt } from 'node:crypto';

import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { CertificateDto } from 'corvane/security/crypto/certificate.model';
import type { X509Dto } from 'corvane/security/crypto/request/x509.model';
import { Bank, Kept } from '../frame/bank';
import { Company, User } from '../frame/people';

/** A means with which a user signs for a company. */
export interface BankCertificate extends CertificateDto {
  login: string;
  companyId: string;
  /** Only for crypto tokens. */
  token?: { publicKey: CryptoKey; pem: string; x509: X509Dto };
}

/** The users' certificates and other means of signing. */
export class CertificateBook {
  private readonly _kept: Kept<BankCertificate[]>;

  constructor(bank: Bank) {
    this._kept = bank.keep('certificates', () => makeCertificates(bank));
  }

  private get _all(): BankCertificate[] {
    return this._kept.value;
  }

  /** The user's means for the company; `withNew` also returns those that aren't active yet. */
  of({ login }: User, company: Company, withNew = false): BankCertificate[] {
    return this._all.filter((one) => one.login === login && one.companyId === company.id && (withNew || one.status !== 'new'));
  }

  find({ login }: User, id?: string): BankCertificate | undefined {
    return this._all.find((one) => one.login === login && one.id === id);
  }

  findBySerial({ login }: User, serial?: string): BankCertificate | undefined {
    return this._all.find((one) => one.login === login && one.serial === serial);
  }

  add(user: User, company: Company, certificate: Omit<BankCertificate, 'id' | 'login' | 'companyId' | 'inn' | 'company'>): BankCertificate {
    // Ids go on from the highest present: after 101 to 108 comes 109. The 100 makes 101 the first
    // id when the list is empty.
    const id = String(1 + Math.max(100, ...this._all.map((one) => Number(one.id))));
    const added = {
      ...certificate,
      id,
      login: user.login,
      companyId: company.id,
      inn: company.inn.padStart(12, '0'),
      company: company.shortName,
    };
    this._all.push(added);
    return added;
  }

  remove(id: string): void {
    // The filtered copy is complete before `splice` runs, so the array is emptied and refilled in
    // place and `_kept` goes on holding the same object. An unknown id leaves the contents as they
    // were.
    this._all.splice(0, Infinity, ...this._all.filter((one) => one.id !== id));
  }

  /** Checks that the signature was made by the certificate's token. */
  async isSigned(certificate: BankCertificate | undefined, data: Uint8Array, signature: Uint8Array): Promise<boolean> {
    // Without a certificate or an end date, `Date.parse('')` gives NaN. No comparison with NaN is
    // true, so this counts as expired.
    const isValid = Date.parse(certificate?.validTo ?? '') > Date.now();
    if (!certificate?.token || !isValid) return false;
    // Web Crypto takes an ECDSA signature as the raw r and s values joined together, not as a DER
    // structure.
    return crypto.subtle.verify(
      { name: 'ECDSA', hash: 'SHA-256' },
      certificate.token.publicKey,
      new Uint8Array(signature),
      new Uint8Array(data),
    );
  }
}

const { INPUT_CODE, KSK, NOTIFY, PAYCONTROL } = SecurityTypes;

function makeCertificates(bank: Bank): BankCertificate[] {
  const types = (login: string) => (login === 'demo' ? [INPUT_CODE, NOTIFY, KSK, PAYCONTROL] : [INPUT_CODE]);
  // The list is flattened before it is numbered, so the ids run on across users and companies: a
  // first user `demo` with two companies takes 101 to 108.
  return bank.users
    .flatMap((user) => user.companyIds.flatMap((id) => types(user.login).map((type) => ({ user, company: bank.company(id)!, type }))))
    .map(({ user, company, type }, index) => ({
      id: String(101 + index),
      login: user.login,
      companyId: company.id,
      company: company.shortName,
      // The bank's old core needs twelve digits, also for companies with ten.
      inn: company.inn.padStart(12, '0'),
      cryptoTypeCode: type,
      ...makeSerial(),
      subjectName: `${user.lastName} ${user.firstName} ${user.middleName}`,
      status: 'active',
    }));
}

function makeSerial(): Pick<CertificateDto, 'serial' | 'hexSerial'> {
  // `randomInt` accepts only ranges below 2 ** 48, so two draws of 47 bits are joined into a
  // number below 2 ** 94. BigInt keeps its last digits, which a plain number would round.
  const serial = BigInt(randomInt(2 ** 47)) * BigInt(2 ** 47) + BigInt(randomInt(2 ** 47));
  return { serial: String(serial), hexSerial: serial.toString(16).toUpperCase() };
}
