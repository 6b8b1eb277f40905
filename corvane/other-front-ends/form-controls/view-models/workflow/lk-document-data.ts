/*
 * Carries named document values and files between the server's records and the classes that the
 * forms use. `LkDocumentData` is the common base; one subclass adds the details of a listed file,
 * the other the content of a file to send. Each kind has its own way back to a plain object.
 */
import { LkId } from './lk-types';

export interface LkDocumentDataDto {
  Name?: string;
  Value?: unknown;
  GroupName?: string;
  Data?: unknown;
}

/** One named value of a document. */
export class LkDocumentData {
  Name?: string;
  Value?: unknown;
  GroupName?: string;
  Data?: unknown;

  constructor({ Data, GroupName, Name, Value }: LkDocumentDataDto) {
    this.Name = Name;
    this.Value = Value;
    this.GroupName = GroupName;
    this.Data = Data;
  }

  /**
   * The comparison is exact, including case. An undefined key matches a record that has no name.
   */
  exist(key?: string): boolean {
    return this.Name === key;
  }

  toDtoDocumentData(): LkDocumentDataDto {
    return { Name: this.Name, Value: this.Value, GroupName: this.GroupName, Data: this.Data };
  }
}

export interface LkFileDetailDto extends LkDocumentDataDto {
  Id?: LkId;
  Extension?: string;
  OriginName?: string;
  FileName?: string;
  Size?: number;
}

/** A file of a document, as the server lists it. */
export class LkFileDetailModel extends LkDocumentData {
  Id?: LkId;
  Extension?: string;
  OriginName?: string;
  FileName?: string;
  Size?: number;

  constructor(dto: LkFileDetailDto) {
    super(dto);
    this.Id = dto.Id;
    this.Extension = dto.Extension;
    this.OriginName = dto.OriginName;
    this.FileName = dto.FileName;
    this.Size = dto.Size;
  }
}

/** A file to be uploaded or deleted. */
export class LkFileDetailRequestModel extends LkDocumentData {
  constructor(
    public Id: LkId | undefined,
    name: string,
    public FileData: unknown,
    public FileName: string,
    public Deleted = false,
  ) {
    // `Data` is not passed and stays undefined; the content of the file is in `FileData`.
    super({ Name: name, Value: '', GroupName: '' });
  }

  /**
   * Unlike the inherited `toDtoDocumentData`, it sends the id, the content and the deletion flag
   * and omits `Value`, `GroupName` and `Data`.
   */
  toDtoFile(): object {
    return { Id: this.Id, Name: this.Name, FileData: this.FileData, FileName: this.FileName, Deleted: this.Deleted };
  }
}
