import { RestoreAnswerDto } from 'corvane/security/restore/restore-employee.model';

/** The code from an SMS, with the id of the request that it confirms. */
export class RestoreEmployeeConfirmModel {
  Id?: string;
  ClientUuid?: string;
  Uuid?: string;
  AuthCode = '';

  constructor({ id, clientUuid, uuid }: RestoreAnswerDto = {}) {
    this.Id = id;
    this.ClientUuid = clientUuid;
    this.Uuid = uuid;
  }

  toDto(): { authCode: string; id?: string; uuid?: string; clientUuid?: string } {
    const key = this.Uuid ? { uuid: this.Uuid } : this.ClientUuid ? { clientUuid: this.ClientUuid } : {};
    return { authCode: this.AuthCode, id: this.Id, ...key };
  }
}
