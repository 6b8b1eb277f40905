import { PrintTypes } from 'corvane/history/statements/print-types';

/** A file format that can be tapped. */
export interface PrintTile {
  /** The position among the tiles. */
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

/** The formats for periods of more than a quarter. */
export const longPeriodTiles: PrintTile[] = [
  { id: 0, name: 'PDF', value: PrintTypes.Pdf },
  { id: 1, name: 'XLSX', value: PrintTypes.Xlsx },
  { id: 2, name: '1C', value: PrintTypes.OneC },
];
