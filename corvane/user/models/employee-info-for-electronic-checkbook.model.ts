import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { Address, AddressDto } from './address';

export interface CashRecipientDto {
  fullName: string;
  birthDate?: string;
  birthPlace?: string;
  docTypeId?: string;
  docSer?: string;
  docNum?: string;
  docDate?: string;
  docOrgan?: string;
  docOrganCode?: string;
  countryCode?: string;
  address?: string | AddressDto;
  phoneNumber?: string;
  resident?: string;
}

/** A person who may collect the company's cash or pay it in. The cash orders fill one themselves. */
export class EmployeeInfoForElectronicCheckbookModel {
  name?: string;
  birthDate?: Date | null;
  birthPlace?: string;
  docTypeId?: number;
  docSer?: string;
  docNum?: string;
  docDate?: Date | null;
  /** The authority that issued the document. */
  docOrgan?: string;
  docOrganCode?: string;
  countryCode?: string;
  /** An `AddressDto` until `parseAddress`. */
  address?: string | AddressDto;
  phoneNumber?: string;
  isResident = false;

  static prepareData(data?: CashRecipientDto | CashRecipientDto[] | null): EmployeeInfoForElectronicCheckbookModel[] | undefined {
    return data ? assertArray(data).map(EmployeeInfoForElectronicCheckbookModel.fromDto) : undefined;
  }

  private static fromDto(dto: CashRecipientDto): EmployeeInfoForElectronicCheckbookModel {
    const person = new EmployeeInfoForElectronicCheckbookModel();
    person.name = dto.fullName;
    person.birthDate = readBankDate(dto.birthDate);
    person.birthPlace = dto.birthPlace;
    person.docTypeId = parseInt(dto.docTypeId ?? '', 10) || undefined;
    person.docSer = dto.docSer;
    person.docNum = dto.docNum;
    person.docDate = readBankDate(dto.docDate);
    person.docOrgan = dto.docOrgan;
    person.docOrganCode = dto.docOrganCode;
    person.countryCode = dto.countryCode;
    person.address = dto.address;
    person.phoneNumber = dto.phoneNumber;
    person.isResident = dto.resident === 'true';
    person.parseAddress();
    return person;
  }

  /** Cash orders hold the address as one line, while the server's lists have it in parts. */
  parseAddress(): void {
    if (typeof this.address === 'object') this.address = new Address(this.address).toViewString();
  }
}
