import { ErrorModel } from './error.model';

/** The operation needs the stored user and there is none. */
export class NotAuthorizedErrorModel extends ErrorModel {
  constructor() {
    super();
  }
}
