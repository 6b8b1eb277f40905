/*
 * Signs a set of documents with a crypto token in one rxjs chain. The data of all documents is
 * requested in parallel, signed one text after the other on the token, and the signatures are then
 * posted in parallel. Position ties the steps together: text, signature and result number n belong
 * to `ids[n]`, so no step may reorder or drop entries. The outcome is written into the security
 * model of the `model` passed in, and that same object is emitted.
 */
import { concatMap, forkJoin, from, map, Observable, switchMap, throwError, toArray } from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { AfterSignActions } from './after-sign-actions';
import { CryptoDocumentDataModel } from './crypto-document-data.model';
import { signHeaders } from './sign-headers';
import { SignDocumentModel } from './sign-document.model';
import { SigningEndPoints } from './signing.end-points';
import { VerifyDocModel } from './verify-doc.model';

type SignResult = OperationFunctionResultModel<{ status?: string } | null>;

/** Signs with the user's crypto token: fetches the data, signs it, and has the server check the signatures. */
export function signDocumentCrypto(
  model: SignDocumentModel,
  isDelete: boolean,
  request: AuthorizedRequestService,
  crypto: CryptoBaseService | null,
): Observable<SignDocumentModel> {
  const ids = model.Document.Ids ?? [];
  // `forkJoin` of an empty array completes without a value, so without this check the caller would
  // get neither a result nor an error.
  if (!ids.length) return throwError(() => ErrorModel.create('Нет документов для подписи'));
  if (!crypto) return throwError(() => ErrorModel.create('Подпись криптоустройством недоступна'));

  // `forkJoin` emits once all texts are there and fails with the first error, so the token signs
  // nothing unless the data of every document has arrived.
  return forkJoin(ids.map((id) => fetchData(model, id, request))).pipe(
    switchMap((texts) => signAll(model.SecurityModel as CryptoSecurityModel, texts, crypto)),
    switchMap((signed) =>
      forkJoin(
        signed.map(({ data, signature }, index) => verify(new VerifyDocModel(model, data, signature, ids[index]), isDelete, request)),
      ),
    ),
    map((results) => settle(model, results)),
  );
}

/** The data to sign. An error message that comes instead must not be signed. */
function fetchData(model: SignDocumentModel, id: DocumentId, request: AuthorizedRequestService): Observable<string> {
  return request
    .get(SigningEndPoints.CryptoGetDocumentData, {
      params: new CryptoDocumentDataModel(model, id).toDto(),
      headers: signHeaders(model.Document, 'text/plain'),
      responseType: 'text',
    })
    .pipe(
      map(({ Data }) => {
        // The answer is requested as text, so an error body can arrive here as a JSON string.
        // Throwing inside `map` makes it an error of the stream.
        const error = readError(Data);
        if (error) throw error;
        return String(Data);
      }),
    );
}

/** Signs one text after the other and disconnects the token after the last one. */
function signAll(
  security: CryptoSecurityModel,
  texts: string[],
  crypto: CryptoBaseService,
): Observable<{ data: string; signature: string }[]> {
  // `concatMap` starts a signature when the one before has completed. With three texts the last
  // argument is false, false, true; an earlier true would disconnect the token while texts are
  // still waiting.
  return from(texts).pipe(
    concatMap((data, index) => crypto.signData(security, data, index === texts.length - 1).pipe(map((signature) => ({ data, signature })))),
    toArray(),
  );
}

function verify(signature: VerifyDocModel, isDelete: boolean, request: AuthorizedRequestService): Observable<SignResult> {
  const { NeedToSend, UseCustomRest, Document } = signature.signDocModel;
  const headers = signHeaders(Document, 'application/json, text/plain, */*');
  const answer = isDelete
    ? request.post(SigningEndPoints.getDeleteSignRest(), signature.toDtoForDelete(), {
        headers,
        params: { sign_id: signature.getSignId() },
      })
    : request.postLocked(SigningEndPoints.getSignRutokenRest(NeedToSend, UseCustomRest), signature.toDto(), {
        headers,
      });
  return answer.pipe(map((response) => OperationFunctionResultModel.handleResponse(response)));
}

/** Succeeds if at least one signature is valid; the lists show which documents still have to be signed. */
function settle(model: SignDocumentModel, results: SignResult[]): SignDocumentModel {
  const security = model.SecurityModel as CryptoSecurityModel;
  // One answer that the documents were sent, or were signed but could not be sent, settles the
  // whole signing, even next to refusals. Without it a single success is enough; if there is none,
  // the first document's error is thrown.
  const ending = results.find(({ Result, ErrorModel: error }) => Result?.status === AfterSignActions.SEND || isUnsent(error));
  if (!ending && !results.some(({ IsSuccess }) => IsSuccess)) throw results[0].ErrorModel;
  if (ending?.ErrorModel) security.ErrorText = ending.ErrorModel.ErrorText ?? '';
  security.Success = true;
  return model;
}

function isUnsent(error?: ErrorModel): boolean {
  return error?.ErrorCode === ApplicationErrors.DocumentsCanNotBeSent;
}

/**
 * Parses strings and takes other values as they are. Without an `errorText` key the body does not
 * count as an error, and the result is false.
 */
export function readError(text: unknown): ErrorModel | false {
  const body = typeof text === 'string' ? tryParseJson(text) : text;
  return isErrorBody(body) && 'errorText' in body ? new ErrorModel(body) : false;
}
