/** The server's record of a file. */
export interface UploadedFile {
  Id: number;
  OriginName: string;
  Extension?: string | null;
  Size: number;
  FileName: string;
}

/** A file that is stored on the server. */
export class FileUploadViewModel {
  Id: number;
  /** The name without its extension. */
  OriginName: string;
  /** With its leading point. */
  Extension: string;
  Size: number;
  /** The name under which the server keeps the file. */
  FileName: string;
  /** The user has removed the file. It stays in the list until the form is saved. */
  IsRemove?: boolean;

  constructor(
    data: UploadedFile,
    private readonly _onClick?: () => void,
  ) {
    this.Id = data.Id;
    this.OriginName = data.OriginName;
    this.Extension = data.Extension ?? '';
    this.Size = data.Size;
    this.FileName = data.FileName;
  }

  static copy(file: UploadedFile): FileUploadViewModel {
    return new FileUploadViewModel(file);
  }

  get FullName(): string {
    return this.OriginName + this.Extension;
  }

  get Valid(): boolean {
    return true;
  }

  click(): void {
    this._onClick?.();
  }

  markAsRemove(): void {
    this.IsRemove = true;
  }
}
