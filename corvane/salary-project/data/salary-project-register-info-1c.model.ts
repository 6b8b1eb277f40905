export interface SalarySettingDto {
  name: string;
  value?: string;
}

/** The bank's limits for uploaded files of one kind of register. */
export class SalaryProjectRegisterInfo1cModel {
  Enabled = false;
  /** The maximum size of all files together, in `FileUnit`. */
  MaxTotalSize?: number;
  FileUnit?: string;
  IsMultipleFiles?: boolean;
  FileExtensions?: string[];
  FileFormat?: string;
  FileNameLength?: number;
  TotalCountFiles?: number;
  /** Whether employees can be added by a QR code. */
  qrEnabled?: boolean;

  constructor(settings: SalarySettingDto[]) {
    for (const { name, value = '' } of settings) readers[name]?.(this, value);
  }
}

const readers: Partial<Record<string, (info: SalaryProjectRegisterInfo1cModel, value: string) => void>> = {
  'ATTACH/MAX_TOTAL_SIZE': (info, value) => (info.MaxTotalSize = Number(value)),
  'ATTACH/FILESIZE_UNIT': (info, value) => (info.FileUnit = value),
  'ATTACH/ENABLED': (info, value) => (info.Enabled = value === '1'),
  'ATTACH/IS_MULTIPLE': (info, value) => (info.IsMultipleFiles = value === '1'),
  'ATTACH/FILE_EXTENSIONS': (info, value) => (info.FileExtensions = value.split(',')),
  'ATTACH/FILE_FORMAT': (info, value) => (info.FileFormat = value),
  ATTACHMENT_MAX_FILENAME_LENGTH: (info, value) => (info.FileNameLength = Number(value)),
  'ATTACH/TOTAL_COUNT': (info, value) => (info.TotalCountFiles = Number(value)),
  'QR/ENABLED': (info, value) => (info.qrEnabled = value === '1'),
};
