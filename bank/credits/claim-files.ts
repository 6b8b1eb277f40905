/*
 * Keeps the attachment limits of a credit claim as named text settings and refuses documents whose
 * files exceed them. The list from `fileSetup` and the check read the same record, so a changed
 * limit takes effect in both.
 */
import { readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import type { BankDocument } from '../documents/engine';
import { refuse } from '../frame/feature';

/** The limits for files of a claim about a credit. */
export const fileSettings: Record<string, string> = {
  'ATTACH/ENABLED': 'true',
  'ATTACH/MAX_FILESIZE': '5',
  'ATTACH/MAX_TOTAL_SIZE': '20',
  'ATTACH/FILESIZE_UNIT': 'mb',
  'ATTACH/FILE_EXTENSIONS': 'pdf,doc,docx,xls,xlsx,jpg,png',
  ATTACHMENT_MAX_FILENAME_LENGTH: '100',
};

export const fileSetup = () => ({ docSettings: Object.entries(fileSettings).map(([name, value]) => ({ name, value })) });

/** The app checks these limits before it sends files, but other clients may not. */
export function checkFiles({ attachments }: BankDocument): void {
  // A missing limit becomes zero or an empty list, so files are then refused and not let through.
  const { allowedExtensions = [], maxFileNameLength = 0, maxFilesSize = 0, maxSingleFileSize = 0 } = readAttachmentLimits(fileSettings);
  const total = attachments.reduce((sum, { content }) => sum + content.length, 0);
  // One bad file refuses the whole document. The extension is compared in lower case: `Report.PDF`
  // gives `pdf`.
  const isWrong = attachments.some(
    ({ content, fileName }) =>
      content.length > maxSingleFileSize ||
      fileName.length > maxFileNameLength ||
      !allowedExtensions.includes(fileName.split('.').at(-1)?.toLowerCase() ?? ''),
  );
  if (isWrong || total > maxFilesSize) refuse(400, 4003, 'Такой файл банк не принимает');
}
