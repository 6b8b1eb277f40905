/*
 * Adds a value to the outcome of an operation. Both handlers take one path: an error body gives a
 * failed result, and other data is mapped, stored and marked as a success.
 */
import { ErrorModel, isErrorBody } from './error.model';
import { OperationActionResultModel } from './operation-action-result.model';
import { ResponseModel } from './response.model';

/** How an operation of the server ended, with its value. */
export class OperationFunctionResultModel<T = unknown> extends OperationActionResultModel {
  Result?: T;

  constructor(resultModel?: OperationActionResultModel) {
    super();
    // Takes over the outcome only; `Result` stays unset.
    if (!resultModel) return;
    this.ErrorModel = resultModel.ErrorModel;
    this.IsSuccess = resultModel.IsSuccess;
  }

  static override handleResponse<T = unknown>(response: ResponseModel): OperationFunctionResultModel<T> {
    return OperationFunctionResultModel.handleResponseWithMap<T, T>(response, (data) => data);
  }

  static handleResponseWithMap<D, T>(response: ResponseModel, map: (data: D) => T): OperationFunctionResultModel<T> {
    const result = new OperationFunctionResultModel<T>();
    // `map` never sees an error body, but it does get `null` when the answer has no data.
    return isErrorBody(response.Data) ? result.error(new ErrorModel(response.Data)) : result.result(map(response.Data as D));
  }

  result(value: T): this {
    this.Result = value;
    return this.success();
  }
}
