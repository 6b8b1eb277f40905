import { ErrorModel } from './error.model';

/** The operation needs a stored user, but there is none, or the bank no longer knows them. */
export class NotAuthorizedErrorModel extends ErrorModel {
  constructor() {
    super();
    this.ErrorText = 'Сеанс завершён. Войдите заново';
  }
}
