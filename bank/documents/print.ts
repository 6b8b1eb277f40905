import { transliterate } from 'corvane/core/utils/transliterate';

import { BankDocument } from './engine';

/** A printed form: one page, in the fonts that every reader has, which know no Cyrillic. */
export function printDocument({ number, type, createdAt, body }: BankDocument): Buffer {
  const rows = [`Document ${number} (${type})`, `Date: ${createdAt.slice(0, 10)}`, '', ...Object.entries(body).map(([key, value]) => `${key}: ${value}`)];
  const text = rows.map((row) => `(${toLatin(row)}) Tj T*`).join('\n');
  const stream = `BT /F1 11 Tf 15 TL 50 790 Td\n${text}\nET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${stream.length} >>\nstream\n${stream}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];

  let pdf = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = pdf.length;
    pdf += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const table = pdf.length;
  pdf += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
  return Buffer.from(pdf, 'latin1');
}

function toLatin(text: string): string {
  return transliterate(text)
    .replace(/[^\x20-\x7e]/g, '?')
    .replace(/[\\()]/g, '\\$&');
}
