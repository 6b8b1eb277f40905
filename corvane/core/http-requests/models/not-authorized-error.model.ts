import { ErrorModel } from './error.model';

/** The operation needs the stored user, and there is none or the bank no longer knows them. */
export class NotAuthorizedErrorModel extends ErrorModel {
  constructor() {
    super();
    this.ErrorText = 'Сеанс завершён. Войдите заново';
  }
}
