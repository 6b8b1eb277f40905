import { toWireDate } from 'corvane/document/models/document-transfer-base.model';
import { IdentityDocumentType } from 'corvane/employee/enums/identity-document-type.enum';
import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';
import { Address } from 'corvane/user/models/address';
import { CardIssueDto } from './card-issue.dto';

/** The data of the card's holder for the claim, including the identity document. */
export function describeCardOwner(form: EmployeeInfoFormViewModel): CardIssueDto {
  const data = form.getData();
  const addressReg = writeAddress(data.addressReg);
  return {
    ownerFullname: data.fullName,
    ownerBirthdate: toWireDate(data.birthDate),
    ownerBirthplace: data.birthPlace,
    ownerGender: data.gender === undefined ? undefined : String(data.gender),
    ownerCountryCode: form.getFormValue('EmployeeCountry') ?? '',
    ownerIsResident: data.isResident,
    // These claims distinguish only the Russian passport from other documents, whatever the dictionary contains.
    ownerDocType: data.docType && (form.isRussianPassport ? IdentityDocumentType.RUSSIAN_PASSPORT : IdentityDocumentType.FOREIGN_PASSPORT),
    ownerDocSer: data.docSer,
    ownerDocNum: data.docNum,
    ownerDocIssueDate: toWireDate(data.docIssueDate),
    ownerDocIssuedBy: data.docIssuedBy,
    ownerDocDeptCode: data.docDepCode,
    ownerAddrReg: addressReg,
    ownerAddrFact: data.isRegAndFactAddressSame ? addressReg : writeAddress(data.addressFact),
    ownerMigrCardNum: data.migrationCardNum,
    ownerMigrCardIssueDate: toWireDate(data.migrationCardIssueDate),
    ownerMigrCardEndDate: toWireDate(data.migrationCardEndDate),
  };
}

/**
 * The bank reads an address by its eight places, so empty ones keep their commas and no place contains one. The district and the room
 * have no places of their own: they stand with the street and the flat.
 */
function writeAddress(address?: Address): string {
  if (!address?.toViewString()) return '';
  const { Building, City, Corpus, Flat, House, PlanStruct, PostCode, Region, Room, Street } = address;
  const room = Room && `комн. ${Room}`; // untranslated
  const places = [[PostCode], [Region], [City], [PlanStruct, Street], [House], [Corpus], [Building], [Flat, room]];
  return places
    .map((parts) =>
      parts
        .join(' ')
        .replace(/[,\s]+/g, ' ')
        .trim(),
    )
    .join(', ');
}
