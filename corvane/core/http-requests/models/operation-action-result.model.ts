import { ErrorModel, isErrorBody } from './error.model';
import { ResponseModel } from './response.model';

/** How an operation of the server ended, for callers that don't want a failing stream. */
export class OperationActionResultModel {
  IsSuccess = false;
  ErrorModel?: ErrorModel;

  static handleResponse(response: ResponseModel): OperationActionResultModel {
    const result = new OperationActionResultModel();
    return isErrorBody(response.Data) ? result.error(new ErrorModel(response.Data)) : result.success();
  }

  success(): this {
    this.IsSuccess = true;
    return this;
  }

  error(error?: ErrorModel | null): this {
    this.ErrorModel = error ?? ErrorModel.create('Во время операции произошла ошибка');
    return this;
  }
}
