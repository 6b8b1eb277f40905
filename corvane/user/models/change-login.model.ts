export interface ChangeLoginRequestDto {
  restart?: true;
  new_username?: string;
  docId?: string | number;
  type?: string | number;
}

/** The request for another login, or for a new code to confirm it. */
export class ChangeLoginModel {
  Restart = false;
  NewUserName = '';
  DocId?: string | number;
  /** How the user will confirm it. */
  ConfirmType?: string | number;

  static createRequest(newLogin: string): ChangeLoginModel {
    const model = new ChangeLoginModel();
    model.NewUserName = newLogin;
    return model;
  }

  static repeatRequest(docId: string | number): ChangeLoginModel {
    const model = new ChangeLoginModel();
    model.DocId = docId;
    model.Restart = true;
    return model;
  }

  toDto(): ChangeLoginRequestDto {
    const dto: ChangeLoginRequestDto = {};
    if (this.Restart) dto.restart = true;
    if (this.NewUserName) dto.new_username = this.NewUserName;
    if (this.DocId) dto.docId = this.DocId;
    if (this.ConfirmType) dto.type = this.ConfirmType;
    return dto;
  }
}
