/*
 * Checks the models around certificate requests without a token or a server: how the subject is
 * filled from bank data, which fields a request sends, how certificate data is read, and how the
 * path validator follows the chosen kind. The tables sit on the limits where the result changes.
 */
import { FormControl } from '@angular/forms';

import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SubjectTypes } from 'corvane/security/crypto/forms/subject-types';
import { EmployeeInfoModel } from 'corvane/user/models/employee-info.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { createCSRModel } from './create-csr.model';
import { DeviceModel } from './device.model';
import { psePathValidator } from './pse-path-validator';
import { PseType } from './pse.model';
import { SendCertRequestModel } from './send-cert-request.model';
import { x509DataFromDto } from './x509.model';

// Name lengths 64 and 65 lie on both sides of the limit for the full name. The numbers have 10, 12
// and 9 digits, and the last fits no type of subject.
it.each([
  ['7707083893', 64, SubjectTypes.LEGAL_ENTITY_EMPLOYEE, 'full'],
  ['500100732259', 65, SubjectTypes.INDIVIDUAL_ENTREPRENEUR, 'short'],
  ['770708389', 10, undefined, 'full'],
])('a request for the company %s with a name of %i characters', (INN, length, subjectType, name) => {
  const organization = Object.assign(new OrganizationInfoModel(), { INN, FullName: 'А'.repeat(length), ShortName: 'ООО', OGRN: '1' });
  const { CSRData, SubjectType } = createCSRModel({ Surname: 'Орлов', Name: 'Михаил' } as EmployeeInfoModel, organization);
  expect(SubjectType).toBe(subjectType);
  expect(CSRData).toMatchObject({
    Company: name === 'full' ? organization.FullName : 'ООО',
    FullName: 'Орлов Михаил',
    Ogrn: '1',
    OgrnIP: '1',
  });
  // A first name without a surname isn't enough to build a full name.
  expect(createCSRModel({ Name: 'Михаил' } as EmployeeInfoModel, organization).CSRData?.FullName).toBeUndefined();
});

it('a renewal contains the old certificate, and a new request the type of subject', () => {
  const request = Object.assign(new SendCertRequestModel(), {
    CryptoId: '1',
    Type: SecurityTypes.AKTIV_RUTOKEN,
    Device: new DeviceModel('id', 'Рутокен', 'serial'),
    SubjectType: SubjectTypes.INDIVIDUAL,
    CSRDataBase64HEX: 'AAAA',
  });
  const common = { cryptoId: '1', deviceId: 'serial', filedata: 'AAAA' };
  // The type is sent by its enum name, not by its value.
  expect(request.toDto()).toEqual({ ...common, subjectType: 'INDIVIDUAL' });
  // SubjectType is still set here, so the next check shows that the old certificate's id takes its
  // place in the data.
  request.OldCryptoUuid = '15';
  expect(request.toDto()).toEqual({ ...common, oldCryptoUuid: '15' });
});

it('reads the fields of a certificate', () => {
  // A date that can't be parsed and an absent issuer both have to come out as undefined instead of
  // failing.
  const data = x509DataFromDto({ serial: '9', validTo: 'never', subject: { commonName: 'Орлов', surName: 'О', passport: '' } });
  expect(data).toMatchObject({ Serial: '9', ValidTo: undefined, Issuer: undefined, Subject: { FullName: 'Орлов', Surname: 'О' } });
  // Checked separately because toMatchObject ignores additional properties.
  expect(data.Subject).not.toHaveProperty('Pseudonym');
});

// The rows cover 260 against 261 characters, upper case with a forward slash, too few hex digits,
// and an unknown kind. That kind is rejected with a path but accepted with an empty one, as an
// empty path isn't checked.
it.each([
  [PseType.File, 'a'.repeat(260), true],
  [PseType.File, 'a'.repeat(261), false],
  [PseType.IKey, 'IKEY:/00AF', true],
  [PseType.IKey, 'ikey:\\14', false],
  [PseType.EToken, 'etoken:\\0', true],
  [PseType.EToken, 'etoken:/', false],
  ['Cloud', 'a', false],
  ['Cloud', '', true],
])('%s takes the path %s: %s', (kind, path, isValid) => {
  const pseType = new FormControl<SelectItemModel | null>(null);
  const control = new FormControl(path, psePathValidator(pseType));
  // No kind is chosen yet, so each path passes. This first run also subscribes the validator to
  // pseType.
  expect(control.valid).toBe(true);
  // Only the kind changes; the path control isn't touched, so a new result proves that the check
  // was repeated.
  pseType.setValue(new SelectItemModel(kind, ''));
  expect(control.valid).toBe(isValid);
  expect(Boolean(control.errors?.['psePathFormat'].message)).toBe(!isValid);
});
