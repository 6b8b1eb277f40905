const legalForms = ['CO', 'COMPANY', 'CORP', 'GMBH', 'INC', 'LIMITED', 'LLC', 'LTD', 'OOO', 'PLC', 'SANAYI', 'THE'];

/** Whether two names may belong to one company, which contracts, directories and users often write differently. */
export function isSameCompany(one: string, other: string): boolean {
  const [few, many] = [one, other].map(readWords).sort((a, b) => a.length - b.length);
  return !few.length || few.filter((word) => many.includes(word)).length * 2 >= few.length;
}

function readWords(name: string): string[] {
  const words = name.toUpperCase().match(/[A-ZА-ЯЁ\d]{2,}/g) ?? [];
  return words.filter((word) => !legalForms.includes(word));
}
