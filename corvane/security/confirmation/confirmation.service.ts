/*
 * Connects the confirmation models to the server. Both methods send a locked request, unwrap its
 * data through `read`, and let the mapping functions fill a model. A challenge produces a new
 * model; an answer updates the one that was passed in.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { ConfirmationEndPoints } from 'corvane/security/options/confirmation.end-points';
import {
  ConfirmDataDto,
  confirmationModelToConfirmRequest,
  confirmationResultToConfirmModel,
  confirmationTypeResponseToSecurityModel,
  ConfirmResultDto,
} from './confirmation-mapping';
import { ConfirmationModel } from './confirmation.model';

/** Asks the server how an operation must be confirmed, and sends the user's answer. */
@Injectable({ providedIn: 'root' })
export class ConfirmationService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** With `restart` the bank sends a new code. */
  getConfirmationModel(documentId?: string, restart = false): Observable<ConfirmationModel> {
    // A false `restart` is turned into undefined, so the parameter has a value only when a new
    // code is wanted.
    return read<ConfirmDataDto>(
      this._request.getLocked(ConfirmationEndPoints.GetConfirmationTypes, {
        params: { doc_id: documentId, restart: restart || undefined },
      }),
    ).pipe(map((data) => confirmationTypeResponseToSecurityModel(new ConfirmationModel(documentId), data)));
  }

  /**
   * The request body is built when this method is called, not on subscription, so the input must
   * already be in the model. The emitted value is that same model with the result written into it.
   */
  sendConfirmation(model: ConfirmationModel): Observable<ConfirmationModel> {
    return read<ConfirmResultDto>(
      this._request.postLocked(ConfirmationEndPoints.ConfirmationRequest, confirmationModelToConfirmRequest(model)),
    ).pipe(map((result) => confirmationResultToConfirmModel(model, result)));
  }
}

/**
 * Data is cast without a check of its shape. The unwrapping happens inside handleOperationError,
 * so errors from the request and from the unwrapping both pass through it.
 */
function read<T>(answer: Observable<ResponseModel>): Observable<T> {
  return ErrorModel.handleOperationError(answer.pipe(map(({ Data }) => Data as T)));
}
