/*
 * Pins down how the user models turn raw values into typed ones: the flags and names of a company,
 * the parts of an address, the size limit and feature switches, and the options of the user
 * module. The cases feed plain objects to the constructors or setters and compare the resulting
 * fields. Each case builds its own instances, so none depends on what another has set.
 */
import { Address } from './address';
import { CompanyDto, CompanyModel } from './company.model';
import { DocSettingsServicesUL } from './doc-settings-services-ul';
import { UserModuleOptions } from './user-module.options';

describe('a company', () => {
  // The cast lets a case pass values that the type forbids, such as a real boolean.
  const dto = (more: object) => ({ id: '1', name: 'ООО «Ромашка»', ...more }) as CompanyDto;

  it('takes only the text "true" for a yes', () => {
    // The boolean true becomes a no, because only the text counts. The clean name loses the legal
    // form and the quotation marks.
    const company = new CompanyModel(dto({ active: true, pinned: 'true', needsApproval: 'false' }));
    expect(company).toMatchObject({ Active: false, Pinned: true, needsApproval: false, CleanName: 'Ромашка', FirstLetter: 'Р' });
    // A newDesign that wasn't sent leaves no property, so "not sent" can be told from "false".
    expect(company).not.toHaveProperty('newDesign');
    // A clean name that was sent wins over the one made from the name, and the first letter keeps
    // its case.
    expect(new CompanyModel(dto({ newDesign: 'false', cleanName: 'яблоко' }))).toMatchObject({ newDesign: false, FirstLetter: 'я' });
  });

  it('may come alone or not at all', () => {
    expect(CompanyModel.prepareData(dto({}))).toHaveLength(1);
    expect(CompanyModel.prepareData(undefined)).toBeUndefined();
  });
});

describe('Address', () => {
  it('drops abbreviations, reduces house and flat to their numbers and keeps the order', () => {
    // The keys stand in reverse on purpose: the output follows the order of the address, not of
    // the input.
    const address = new Address({ flat: 'кв 5', house: 'д. 12/3', street: 'ул. Ленина', city: 'г. Москва', building: '' });
    expect(address).toMatchObject({ City: 'Москва', Street: 'Ленина', House: ' 12/3', Flat: ' 5' });
    // The empty building leaves a gap between two commas here, while the view string skips it. The
    // double spaces come from "д. 12/3" and "кв 5", which keep the space after the abbreviation.
    expect(address.toString()).toBe('Москва, Ленина,  12/3, ,  5');
    expect(address.toViewString()).toBe('Москва, Ленина,  12/3,  5');
  });

  it.each([
    ['Парк Победы', 'Парк Победы'],
    ['Московская обл, Г. Химки', 'Московская обл, Химки'],
    ['Береговая ул.', 'Береговая'],
    ['корпус 2', '2'],
  ])('reads "%s" as "%s"', (city, expected) => expect(new Address({ city }).City).toBe(expected));

  it('is empty, or nothing, without a value', () => {
    expect([new Address().toString(), new Address().toViewString()]).toEqual(['', '']);
    // With true as the argument, an empty address gives undefined instead of an empty text.
    expect([new Address().toString(true), new Address({ city: '' }).toViewString(true)]).toEqual([undefined, undefined]);
  });
});

describe('the settings of attachments and features', () => {
  // The result is in megabytes with steps of 1024: 10240 KB give 10 and 2 GB give 2048. 8,000,000
  // bits are 1,000,000 bytes, about 0.95 MB, and are expected as 1. Without a size or a unit there
  // is no limit to state, so the result is undefined and not 0.
  it.each([
    ['10240', 'KB', 10],
    [8_000_000, 'Bit', 1],
    ['2', 'GB', 2048],
    ['5', 'MB', 5],
    ['5', '', undefined],
    ['', 'MB', undefined],
  ])('allow %s %s as %s MB', (size, unit, expected) => {
    const settings = new DocSettingsServicesUL({ 'ATTACH/MAX_TOTAL_SIZE': size, 'ATTACH/FILESIZE_UNIT': unit });
    expect(settings.fileSize).toBe(expected);
  });

  it('switch a feature on with the number 1 only', () => {
    // The opposite of the company's flags: here the text "1" is a no.
    expect(new DocSettingsServicesUL({ 'PAY/PDSN': '1', 'PAY_UL/NEW_OPERATION_HISTORY': 1 })).toMatchObject({
      isNotaryDealEnabled: false,
      isHistoryV2: true,
    });
  });
});

describe('UserModuleOptions', () => {
  it('passes each part its options and takes no empty ones', () => {
    const options = new UserModuleOptions();
    // The text "true" is no boolean, so the test mode keeps its default, and a login without a
    // password doesn't start the demo mode.
    options.setOptions({
      testing: { onTestMode: 'true' as never, testUsers: [] },
      demoMode: { login: 'demo' },
      endpoints: { restoreInQueryParams: true },
    });
    expect(options.Testing).toMatchObject({ OnTestMode: false, TestUsers: [] });
    expect(options.EndPoints.RestoreInQueryParams).toBe(true);
    expect(options.Demo.IsDemoMode).toBe(false);
    // Calls add up: the empty login leaves "demo" from the first call, and the password completes
    // the pair.
    options.setOptions({ demoMode: { login: '', password: 'demo' } });
    expect(options.Demo).toMatchObject({ IsDemoMode: true, Login: 'demo' });
    expect(['demo', 'other'].map((password) => options.Demo.isDemoAccount('demo', password))).toEqual([true, false]);
  });
});
