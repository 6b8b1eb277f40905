/*
 * Turns rows of text into a minimal PDF, written by hand as numbered objects followed by a table
 * of their byte offsets. `describePage` lists a record's fields as rows and `wrapText` shortens
 * long ones; `printPages` takes rows already divided into pages and doesn't wrap or paginate them
 * itself.
 */
import { transliterate } from 'corvane/core/utils/transliterate';

import { toBankDay } from './bank-day';
import { BankDocument } from './document-kind';

const fontObject = 3;

/** A document, or a line of a statement without a document. */
export type PrintedRecord = Pick<BankDocument, 'body' | 'createdAt' | 'number' | 'type'> & Partial<Pick<BankDocument, 'signatures'>>;

/** Creates a PDF with a built-in font, which has no Cyrillic letters. */
export function printPages(pages: string[][], fontSize = 11): Buffer {
  // Objects 1 to 3 are the catalog, the page tree and the font. Each page then takes two numbers,
  // itself and its content: two pages are objects 4 and 6, with their contents in 5 and 7. The
  // order of `objects` must match this.
  const pageObjects = pages.map((_, index) => fontObject + 1 + index * 2);
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${pageObjects.map((page) => `${page} 0 R`).join(' ')}] /Count ${pages.length} >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    ...pages.flatMap((rows, index) => {
      const content = drawPage(rows, fontSize);
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${pageObjects[index] + 1} 0 R /Resources << /Font << /F1 ${fontObject} 0 R >> >> >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];

  let pdf = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    // The string's length equals the byte offset only because the text is written as latin1, one
    // byte per character. The same holds for the stream's `/Length`.
    const offset = pdf.length;
    pdf += `${index + 1} 0 obj\n${object}\nendobj\n`;
    // A table entry must be exactly 20 bytes long, so the space before the line break matters.
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const table = pdf.length;
  pdf += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
  return Buffer.from(pdf, 'latin1');
}

/** Breaks a long line between two words. */
export function wrapText(text: string, width = 85): string[] {
  const lines = [''];
  for (const word of text.split(' ')) {
    const line = lines.at(-1)!;
    // The sum leaves out the joining space, so a line can reach exactly `width`: 80 + 4 is below
    // 85 and gives 85 characters. A word longer than that stays whole on its own line.
    if (line && line.length + word.length >= width) lines.push(word);
    else lines[lines.length - 1] = line ? `${line} ${word}` : word;
  }
  return lines;
}

/** The printed lines of a document without its own form. */
export function describePage({ number, type, createdAt, body, signatures = [] }: PrintedRecord): string[] {
  // Zero and `false` are still printed.
  const fields = Object.entries(body).filter(([, value]) => value !== null && value !== '');
  return [
    `Document ${number} (${type})`,
    `Date: ${toBankDay(createdAt)}`,
    '',
    ...fields.map(([name, value]) => `${name}: ${typeof value === 'object' ? JSON.stringify(value) : value}`),
    ...signatures.map(({ login, signedAt }) => `Signed: ${login}, ${signedAt.slice(0, 16).replace('T', ' ')}`),
  ];
}

function drawPage(rows: string[], fontSize: number): string {
  return `BT /F1 ${fontSize} Tf ${fontSize + 4} TL 50 790 Td\n${rows.map((row) => `(${toLatin(row)}) Tj T*`).join('\n')}\nET`;
}

/**
 * Escaping comes last, because brackets and backslashes would otherwise end or alter the PDF
 * string. Line breaks become question marks too, so a row stays one row.
 */
function toLatin(text: string): string {
  return transliterate(text)
    .replace(/[^\x20-\x7e]/g, '?')
    .replace(/[\\()]/g, '\\$&');
}
