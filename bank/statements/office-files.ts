/*
 * Builds Word and Excel files in memory, without an office library. writeDocx and writeXlsx turn
 * the same sections into XML parts, and writeOffice adds the content types and the relationship
 * that leads a reader to the main part. writeZip puts the XML declaration before each part, and
 * writeArchive packs the bytes into an uncompressed ZIP, which can also be used alone for other
 * files.
 */
import { crc32 } from 'node:zlib';

/** A section of a statement's file: lines of text, and a table. */
export interface Section {
  /**
   * Lines are written above the table of the same section. Either may be missing and then counts
   * as empty.
   */
  lines?: string[];
  table?: string[][];
}

/** Creates a text document (.docx). */
export function writeDocx(sections: Section[]): Buffer {
  // Word requires a paragraph in every cell, even in an empty one.
  const cell = (text: string) => `<w:tc><w:tcPr/>${paragraph(text)}</w:tc>`;
  const content = sections.map(({ lines = [], table = [] }) => {
    const rows = table.map((cells) => `<w:tr>${cells.map(cell).join('')}</w:tr>`).join('');
    const borders = ['top', 'left', 'bottom', 'right', 'insideH', 'insideV'].map((side) => `<w:${side} w:val="single" w:sz="4"/>`).join('');
    // Without rows this stays an empty string, so no table is written.
    const drawn = rows && `<w:tbl><w:tblPr><w:tblBorders>${borders}</w:tblBorders></w:tblPr>${rows}</w:tbl>`;
    // The empty paragraph at the end keeps tables of neighbouring sections apart; Word would join
    // two that touch.
    return lines.map(paragraph).join('') + drawn + paragraph('');
  });
  const main = 'http://schemas.openxmlformats.org/wordprocessingml/2006/main';
  return writeOffice('word/document.xml', 'wordprocessingml.document.main', [
    ['word/document.xml', `<w:document xmlns:w="${main}"><w:body>${content.join('')}</w:body></w:document>`],
  ]);
}

/** Creates a spreadsheet (.xlsx) with one sheet. */
export function writeXlsx(sections: Section[]): Buffer {
  // Each line becomes a row with one cell, and an empty row ends the section: two lines and a
  // table of three rows give six rows.
  const rows = sections.flatMap(({ lines = [], table = [] }) => [...lines.map((line) => [line]), ...table, []]);
  // Only text with exactly two decimals, such as -1250.00, becomes a number that a spreadsheet can
  // add up. Long digit strings such as account numbers stay text and so keep all their digits.
  // Inline strings need no separate part for shared strings.
  const cell = (text: string) =>
    /^-?\d+\.\d\d$/.test(text) ? `<c><v>${text}</v></c>` : `<c t="inlineStr"><is><t xml:space="preserve">${escapeXml(text)}</t></is></c>`;
  const main = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
  const links = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
  // The sheet is found through rId1, which must be the same in the workbook and its relationships.
  // The target is relative to the xl folder.
  return writeOffice('xl/workbook.xml', 'spreadsheetml.sheet.main', [
    [
      'xl/workbook.xml',
      `<workbook xmlns="${main}" xmlns:r="${links}"><sheets><sheet name="Выписка" sheetId="1" r:id="rId1"/></sheets></workbook>`,
    ],
    [
      'xl/_rels/workbook.xml.rels',
      `<Relationships xmlns="${relations}"><Relationship Id="rId1" Type="${links}/worksheet" Target="worksheets/sheet1.xml"/></Relationships>`,
    ],
    [
      'xl/worksheets/sheet1.xml',
      `<worksheet xmlns="${main}"><sheetData>${rows.map((cells) => `<row>${cells.map(cell).join('')}</row>`).join('')}</sheetData></worksheet>`,
    ],
  ]);
}

const relations = 'http://schemas.openxmlformats.org/package/2006/relationships';

function writeOffice(mainPart: string, kind: string, parts: [name: string, xml: string][]): Buffer {
  const types = 'application/vnd.openxmlformats-officedocument.';
  // Parts ending in .rels are covered by the default entry below. Any part besides the main one is
  // declared as a worksheet, so a new kind of part needs its own type here.
  const overrides = parts
    .filter(([name]) => !name.endsWith('.rels'))
    .map(([name]) => `<Override PartName="/${name}" ContentType="${types}${name === mainPart ? kind : 'spreadsheetml.worksheet'}+xml"/>`);
  const office = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships/officeDocument';
  return writeZip([
    [
      '[Content_Types].xml',
      '<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types">' +
        `<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>${overrides.join('')}</Types>`,
    ],
    ['_rels/.rels', `<Relationships xmlns="${relations}"><Relationship Id="rId1" Type="${office}" Target="${mainPart}"/></Relationships>`],
    ...parts,
  ]);
}

function writeZip(files: [name: string, xml: string][]): Buffer {
  return writeArchive(files.map(([name, xml]) => [name, Buffer.from(`<?xml version="1.0" encoding="UTF-8" standalone="yes"?>${xml}`)]));
}

/** Creates a ZIP archive without compression. */
export function writeArchive(files: [name: string, data: Buffer][]): Buffer {
  const bodies: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [name, data] of files) {
    const title = Buffer.from(name);
    // Version, flags, method, time, date, checksum, both sizes, the name's length and no extra field.
    const about = Buffer.alloc(26);
    // Offsets count from the field after the signature. Method and time stay zero from alloc;
    // method zero means stored, which is why both sizes are the length of the data. The flag
    // 0x0800 marks the name as UTF-8.
    about.writeUInt16LE(20, 0);
    about.writeUInt16LE(0x0800, 2);
    about.writeUInt16LE(0x21, 8);
    about.writeUInt32LE(crc32(data), 10);
    about.writeUInt32LE(data.length, 14);
    about.writeUInt32LE(data.length, 18);
    about.writeUInt16LE(title.length, 22);
    // These fields exist only in the directory. All stay zero except the position where the file's
    // local header starts.
    const entry = Buffer.alloc(14);
    entry.writeUInt32LE(offset, 10);
    // The header takes 30 bytes before the name. A name of 19 bytes with 500 bytes of data makes
    // 549, which is the offset of the next file.
    const body = Buffer.concat([Buffer.from('PK\x03\x04', 'latin1'), about, title, data]);
    // The directory repeats the 26 bytes of the local header, but has two more bytes for the
    // creator's version before them.
    directory.push(Buffer.from('PK\x01\x02\x14\x00', 'latin1'), about, entry, title);
    bodies.push(body);
    offset += body.length;
  }
  const list = Buffer.concat(directory);
  // The closing record holds the file count twice, then the size and position of the directory.
  // After the loop, offset is the length of all bodies, so it's where the directory begins. More
  // than 65 535 files make writeUInt16LE throw.
  const end = Buffer.alloc(22);
  end.write('PK\x05\x06', 'latin1');
  end.writeUInt16LE(files.length, 8);
  end.writeUInt16LE(files.length, 10);
  end.writeUInt32LE(list.length, 12);
  end.writeUInt32LE(offset, 16);
  return Buffer.concat([...bodies, list, end]);
}

function paragraph(text: string): string {
  return `<w:p><w:r><w:t xml:space="preserve">${escapeXml(text)}</w:t></w:r></w:p>`;
}

function escapeXml(text: string): string {
  // One pass, so the ampersands it inserts aren't escaped again: A & B becomes A &#38; B. Quotes
  // are left alone, so the result suits element text but not attribute values.
  return text.replace(/[<&>]/g, (character) => `&#${character.charCodeAt(0)};`);
}
