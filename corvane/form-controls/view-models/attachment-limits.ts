import { FormControlOptions } from './form-control.options';

export type AttachmentLimits = Pick<
  FormControlOptions,
  'maxSingleFileSize' | 'maxFilesSize' | 'attachedSize' | 'allowedExtensions' | 'maxFileNameLength' | 'fileNamePattern'
>;

/** The bank's settings of a document type, by name or as a list. */
export type AttachmentSettings = Record<string, unknown> | { name: string; value?: unknown }[];

const units: Record<string, number> = { mb: 2 ** 20, kb: 2 ** 10 };

/** The bank's limits for the attachments of a document, as options of its file field. */
export function readAttachmentLimits(settings?: AttachmentSettings | null): AttachmentLimits {
  const values: Record<string, unknown> = Array.isArray(settings)
    ? Object.fromEntries(settings.map(({ name, value }) => [name, value]))
    : (settings ?? {});
  const unit = values['ATTACH/FILESIZE_UNIT'];
  const factor = unit === undefined || unit === null ? units['mb'] : (units[String(unit).toLowerCase()] ?? 1);
  const read = (name: string, scale = 1) => Number(values[name]) * scale || undefined;
  return {
    maxSingleFileSize: read('ATTACH/MAX_FILESIZE', factor),
    maxFilesSize: read('ATTACH/MAX_TOTAL_SIZE', factor),
    allowedExtensions: readExtensions(values['ATTACH/FILE_EXTENSIONS']),
    maxFileNameLength: read('ATTACHMENT_MAX_FILENAME_LENGTH'),
    fileNamePattern: readPattern(values['ATTACH/FILE_REGEX']),
  };
}

function readExtensions(value: unknown): string[] | undefined {
  if (Array.isArray(value)) return value;
  return value ? String(value).split(',') : undefined;
}

/** An invalid pattern is ignored. */
function readPattern(value: unknown): RegExp | undefined {
  try {
    return value ? new RegExp(String(value)) : undefined;
  } catch {
    return undefined;
  }
}
