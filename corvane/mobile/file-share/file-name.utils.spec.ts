/*
 * Checks the file name helpers against tables of input and expected result.
 */
import { HttpHeaders } from '@angular/common/http';

import { makeUnique, readFileName, toPhoneFileName } from './file-name.utils';

describe('file names', () => {
  // The long name ends at exactly 200 bytes: 8 for `doc_ids_`, 23 × 8 = 184 for the groups, 4 for
  // `1234` and 4 for `.pdf`.
  it.each([
    ['Отчет по переводам.pdf', 'Otchet_po_perevodam.pdf'],
    ['Выписка за май.xlsx', "Vy'piska_za_maj.xlsx"],
    ['../../shared_prefs/user.xml', 'shared_prefs_user.xml'],
    ['..', 'file'],
    [`doc_ids_${'1234567,'.repeat(76)}.pdf`, `doc_ids_${'1234567,'.repeat(23)}1234.pdf`],
    [undefined, 'file'],
  ])('stores %j as %s', (name, expected) => expect(toPhoneFileName(name)).toBe(expected));

  it.each([
    ['attachment; filename="report.pdf"; filename*=UTF-8\'\'%D0%9E%D1%82%D1%87%D0%B5%D1%82.pdf', 'Отчет.pdf'],
    ['attachment; filename="a \\"b\\";c.pdf"', 'a _b_;c.pdf'],
    ['attachment; filename=100%.pdf', '100%.pdf'],
    ['attachment; filename="..\\\\..\\\\run.exe"', 'run.exe'],
    ['inline', undefined],
  ])('reads the name in %s', (disposition, expected) => {
    expect(readFileName(new HttpHeaders({ 'Content-Disposition': disposition }))).toBe(expected);
  });

  it('makes equal names of one list unique', () => {
    // Case is ignored, so `A.pdf` becomes `A_2.pdf`. That takes the name of the third file, which
    // therefore becomes `a_2_2.pdf`.
    expect(makeUnique(['a.pdf', 'A.pdf', 'a_2.pdf', 'b'])).toEqual(['a.pdf', 'A_2.pdf', 'a_2_2.pdf', 'b']);
  });
});
