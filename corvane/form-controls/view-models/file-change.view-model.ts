import { fileReadAsBase64 } from 'corvane/core/utils/file.utils';
import { FileUploadViewModel } from './file-upload.view-model';

/** A chosen file as it is sent to the server. */
export interface FileUploadRequest {
  filename: string;
  documentid: null;
  filebase64: string;
}

/** A file that the user has just chosen. */
export class FileChangeViewModel extends FileUploadViewModel {
  File?: File;
  /** Why the file is refused. */
  Message: string;
  FileConvertBase64 = '';

  constructor(file: File, message = '') {
    const point = file.name.lastIndexOf('.');
    const OriginName = point < 0 ? file.name : file.name.slice(0, point);
    super({ Id: 0, OriginName, Extension: file.name.slice(OriginName.length), Size: file.size, FileName: '' });
    this.File = file;
    this.Message = message;
  }

  override get Valid(): boolean {
    return !this.Message;
  }

  clear(): void {
    this.File = undefined;
    this.FileConvertBase64 = '';
    this.IsRemove = false;
  }

  /** Without the beginning of the data URL, as the server takes only the Base64 text. */
  async convertToBase64(): Promise<this> {
    const url = await fileReadAsBase64(this.File);
    this.FileConvertBase64 = url.replace(/^.*?base64,/, '');
    return this;
  }

  /** Call `convertToBase64` first; before that the content is empty. */
  toModel(): FileUploadRequest {
    return { filename: this.FullName, documentid: null, filebase64: this.FileConvertBase64 };
  }
}
