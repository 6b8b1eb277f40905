import { PrintTypes } from 'corvane/history/statements/print-types';

/** A file format that can be tapped. */
export interface PrintTile {
  /** The place among the others. */
  id: number;
  name: string;
  value: PrintTypes;
}

export const printTiles: PrintTile[] = [
  { id: 0, name: 'PDF', value: PrintTypes.Pdf },
  { id: 1, name: 'DOC', value: PrintTypes.Docx },
  { id: 2, name: 'XLSX', value: PrintTypes.Xlsx },
  { id: 3, name: '1C', value: PrintTypes.OneC },
  { id: 4, name: 'SWIFT', value: PrintTypes.Swift },
];

/** What the bank makes for more than a quarter. */
export const longPeriodTiles: PrintTile[] = [
  { id: 0, name: 'PDF', value: PrintTypes.Pdf },
  { id: 1, name: 'XLSX', value: PrintTypes.Xlsx },
  { id: 2, name: '1C', value: PrintTypes.OneC },
];
