import { fileReadAsBase64 } from 'corvane/core/utils/file.utils';
import { FileUploadViewModel } from './file-upload.view-model';

/** How a picked file goes to the server. */
export interface FileUploadRequest {
  filename: string;
  documentid: null;
  filebase64: string;
}

/** A file that the user has just picked. */
export class FileChangeViewModel extends FileUploadViewModel {
  File?: File;
  /** Why the file isn't accepted. */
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

  /** The server takes the bare Base64 text, without the head of the data URL. */
  async convertToBase64(): Promise<this> {
    const url = await fileReadAsBase64(this.File);
    this.FileConvertBase64 = url.replace(/^.*?base64,/, '');
    return this;
  }

  /** After `convertToBase64`; before it the content is empty. */
  toModel(): FileUploadRequest {
    return { filename: this.FullName, documentid: null, filebase64: this.FileConvertBase64 };
  }
}
