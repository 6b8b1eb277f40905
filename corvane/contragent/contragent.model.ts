/*
 * Holds a counterparty in the shape the screens read and turns it back into the record that is
 * saved. It is filled either from a received record by the constructor or, for a payee taken from
 * a payment, by an empty construction followed by `fromRequisites`. `toDto` then sends whatever
 * the fields hold at that moment. Missing texts become empty strings, so code that reads a name or
 * the INN needn't test for undefined.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { toText } from 'corvane/core/utils/string.utils';
import { ContragentActionTypes } from './contragent-action-types.enum';
import { ContragentRequisitesModel } from './contragent-requisites.model';
import { ContragentTypes } from './contragent-types.enum';
import { ContragentDto, CorrDirectionDto } from './contragent.dto';
import { CorrDirectionModel } from './corr-direction.model';

/** A payee that the company keeps in its directory. */
export class ContragentModel {
  Id: string;
  Inn: string;
  Kpp: string;
  Fullname: string;
  Firstname: string;
  Secondname: string;
  Status: ContragentDto['status'];
  CorrType: ContragentTypes;
  Accounts: CorrDirectionModel[];
  Actions: ContragentActionTypes[];
  Email: string;
  Phone: string;
  /** The contact person. */
  Description: string;
  /** True when the counterparty is the company itself. */
  OwnCorr?: boolean;

  constructor(dto: ContragentDto = {}) {
    this.Id = String(dto.id ?? '');
    this.Inn = toText(dto.inn) ?? '';
    this.Kpp = toText(dto.kpp) ?? '';
    this.Fullname = dto.fullname ?? '';
    this.Firstname = dto.firstname ?? '';
    this.Secondname = dto.secondname ?? '';
    this.Status = dto.status;
    // A missing, empty, zero or non-numeric type counts as a legal entity, while "2" and 2 both
    // give `IP`.
    this.CorrType = Number(dto.corrType) || ContragentTypes.UL;
    // The bank may go on listing deleted accounts.
    const accounts = assertArray<CorrDirectionDto>(dto.accList).filter(({ deleted }) => !isSet(deleted));
    this.Accounts = accounts.map((account) => new CorrDirectionModel(account));
    this.Actions = (dto.actions ?? []) as ContragentActionTypes[];
    this.Email = dto.email ?? '';
    this.Phone = toText(dto.phone) ?? '';
    this.Description = dto.description ?? '';
    // Stays undefined when the record doesn't say, so that `toDto` doesn't turn an unknown value
    // into false.
    if (dto.ownCorr !== undefined) this.OwnCorr = isSet(dto.ownCorr);
  }

  /** The displayed name. For some persons only the parts of the name are known. */
  get Name(): string {
    return this.Fullname || `${this.Firstname} ${this.Secondname}`.trim();
  }

  /** Takes the data from a payment's payee. */
  fromRequisites(requisites: ContragentRequisitesModel, account: CorrDirectionModel | undefined, kind: ContragentTypes): void {
    // Names, codes, accounts and type are replaced; `Id`, `Status` and the contact data stay as
    // they were.
    this.Fullname = requisites.Fullname ?? '';
    this.Firstname = requisites.Firstname ?? '';
    this.Secondname = requisites.Secondname ?? '';
    this.Inn = requisites.Inn ?? '';
    this.Kpp = requisites.Kpp ?? '';
    this.Accounts = account ? [account] : [];
    this.CorrType = kind;
  }

  toDto(): ContragentDto {
    // Without an id the record has no `id` key at all, which the service takes as a wish to create
    // a counterparty. `Actions` isn't sent.
    return {
      ...(this.Id && { id: this.Id }),
      inn: this.Inn,
      kpp: this.Kpp,
      fullname: this.Fullname,
      firstname: this.Firstname,
      secondname: this.Secondname,
      status: this.Status,
      corrType: this.CorrType,
      accList: this.Accounts.map((account) => account.toDto()),
      email: this.Email,
      phone: this.Phone,
      description: this.Description,
      ownCorr: this.OwnCorr,
    };
  }
}
