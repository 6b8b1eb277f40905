/** The subject of a certificate, or of a request for one. */
export class X509SubjectModel {
  City?: string;
  Company?: string;
  /** Two letters. */
  CountryCode?: string;
  Department?: string;
  Email?: string;
  FullName?: string;
  Inn?: string;
  Name?: string;
  Ogrn?: string;
  OgrnIP?: string;
  Patronymic?: string;
  Position?: string;
  Region?: string;
  SNILS?: string;
  Surname?: string;
  /** Distinguishes the certificates of a person who acts for several companies. */
  Pseudonym?: string;
}

/** The server's names for the fields. */
export const subjectWireNames = {
  City: 'city',
  Company: 'organization',
  CountryCode: 'country',
  Department: 'organizationUnit',
  Email: 'email',
  FullName: 'commonName',
  Inn: 'inn',
  Name: 'name',
  Ogrn: 'ogrn',
  OgrnIP: 'ogrnIp',
  Patronymic: 'givenName',
  Position: 'title',
  Region: 'state',
  SNILS: 'snils',
  Surname: 'surName',
  Pseudonym: 'passport',
} as const satisfies Record<keyof X509SubjectModel, string>;

export type X509SubjectDto = Partial<Record<(typeof subjectWireNames)[keyof X509SubjectModel], string>>;

export function x509SubjectFromDto(dto: X509SubjectDto): X509SubjectModel {
  const subject = new X509SubjectModel();
  for (const [field, wireName] of Object.entries(subjectWireNames)) subject[field as keyof X509SubjectModel] = dto[wireName];
  if (!subject.Pseudonym) delete subject.Pseudonym;
  return subject;
}
