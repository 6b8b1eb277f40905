import { Bank, Kept } from '../frame/bank';
import { Company, User } from '../frame/people';

interface Claim {
  docType: string;
  login: string;
  companyId: string;
  /** What the bank does once it has the signed claim. */
  apply: () => void;
}

export interface ClaimDto {
  docModule: string;
  docType: string;
  id: string;
}

const books = new WeakMap<Bank, Kept<Map<string, Claim>>>();

export class Claims {
  constructor(private readonly _bank: Bank) {
    if (!books.has(_bank))
      books.set(
        _bank,
        _bank.keep('claims', () => new Map()),
      );
  }

  file({ login }: User, company: Company, docType: string, apply: () => void): ClaimDto {
    const claims = books.get(this._bank)!.value;
    const id = String(9000 + claims.size);
    claims.set(id, { docType, login, companyId: company.id, apply });
    return { docModule: 'rozuvoz', docType, id };
  }

  accept(id: string): void {
    books.get(this._bank)!.value.get(id)?.apply();
  }
}
