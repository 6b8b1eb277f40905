/*
 * Checks how answers of the server become results, errors and lists. The common rule is that an
 * object with an `errorCode` is a refusal, even when it came with status 200.
 */
import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { firstValueFrom, of } from 'rxjs';

import { findList, unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { ErrorModel } from './error.model';
import { OperationFunctionResultModel } from './operation-function-result.model';
import { ResponseModel } from './response.model';

/**
 * It has to be a real `ResponseModel`, as `safeCast` recognises it by its class; a plain copy
 * would lose its code, text and status.
 */
const response = (Data: unknown) => Object.assign(new ResponseModel(), { Data, StatusCode: 200, Headers: new HttpHeaders() });
const refusal = { errorCode: '12', errorText: 'x' };

describe('operation results', () => {
  it('fail on an error body without mapping it', () => {
    const map = vi.fn();
    const result = OperationFunctionResultModel.handleResponseWithMap(response(refusal), map);

    expect(result).toMatchObject({ IsSuccess: false, ErrorModel: { ErrorCode: 12, ErrorText: 'x' } });
    expect(map).not.toHaveBeenCalled();
  });

  // Empty and falsy data are values, not failures. The text `errorCode` is a value too, since only
  // an object can be an error body.
  it.each([[null], [0], [false], [[1]], ['errorCode'], [{ id: 1 }]])('succeed with %j', (data) => {
    expect(OperationFunctionResultModel.handleResponse(response(data))).toMatchObject({ IsSuccess: true, Result: data });
  });
});

describe('ErrorModel', () => {
  it.each([
    ['an answer with an error body', response(refusal), { ErrorCode: 12, ErrorText: 'x', StatusCode: 200 }],
    ['a failed request', new HttpErrorResponse({ status: 409, error: refusal }), { ErrorCode: 12, ErrorText: 'x', StatusCode: 409 }],
    ['a text', 'Выберите файл', { ErrorText: 'Выберите файл' }],
    ['a mistake in the code', new TypeError('x is undefined'), {}],
    ['a warning', { errorCode: 1, warningText: 'Дубль' }, { ErrorCode: 1, WarningText: 'Дубль' }],
  ])('is made of %s', (_, failure, expected) => {
    const { ErrorCode, ErrorText, WarningText, StatusCode, Data } = ErrorModel.safeCast(failure);
    // `toEqual` takes an undefined field for a missing one, so `{}` means that none of the five is
    // set. The code `'12'` arrives as the number 12.
    expect({ ErrorCode, ErrorText, WarningText, StatusCode, Data }).toEqual(expected);
  });

  it('turns a refusal in a good answer into a failure', async () => {
    await expect(firstValueFrom(ErrorModel.handleOperationError(of(refusal)))).rejects.toMatchObject({ ErrorText: 'x' });
    expect(await firstValueFrom(ErrorModel.handleOperationError(of({ sum: 1 })))).toEqual({ sum: 1 });
  });
});

describe('unwrapResponse', () => {
  it.each([
    [
      [1, 2],
      [1, 2],
    ],
    [{ employee: { id: 1 } }, [{ id: 1 }]],
    [{ employee: '' }, []],
    [{ list: [], total: 0 }, []],
    [null, []],
  ])('finds the items of %j', (data, items) => {
    // A single object becomes a list of one, while an empty text or `null` becomes an empty list.
    expect(unwrapResponse(data)).toEqual(items);
  });

  it.each([
    [{ total: 2, documents: [{ id: 1 }, { id: 2 }] }, [1, 2]],
    [{ total: 1, document: { id: 1 } }, [1]],
    [{ total: 0, documents: '' }, []],
    [null, []],
  ])('finds the list in %j, wherever it stands', (answer, ids) => {
    expect(findList<{ id: number }>(answer).map(({ id }) => id)).toEqual(ids);
  });

  it('takes no refusal for an item', () => {
    // The call is wrapped in a function because the refusal is thrown at once, not sent through a
    // stream.
    expect(() => unwrapResponse(refusal)).toThrow(expect.objectContaining({ ErrorCode: 12, ErrorText: 'x' }));
  });
});
