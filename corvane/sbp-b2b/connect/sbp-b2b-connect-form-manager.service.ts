/*
 * Prepares the form for connecting accounts and says where its claim is sent. `fillModel` reads
 * the connection, fails when no account is free, and otherwise initializes the model with the
 * accounts, the company's data, the activities and the bank's setting. `getSaveRequest` turns the
 * finished claim into the body of the request.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { SaveRequest } from 'corvane/document/form/document-saving';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SbpConnectFormViewModel } from './sbp-connect-form.view-model';
import { SbpConnectionFormManagerService } from './sbp-connection-form-manager.service';
import { SbpConnectModel } from './sbp-connect.model';

/** Loads and saves the claim to connect faster payments. */
@Injectable()
export class SbpB2bConnectFormManagerService extends SbpConnectionFormManagerService<SbpConnectFormViewModel> {
  override fillModel<T extends SbpConnectFormViewModel>(model: T): Observable<T> {
    return this.readConnection(true).pipe(
      map(({ activityData, connected, free: accounts, organization }) => {
        // The reason matters only when no account is free: if some are connected, none is left to
        // add, otherwise there was no suitable account at all.
        const reason = connected.length ? 'Все счета компании уже подключены к СБП' : 'У компании нет открытого рублёвого счёта';
        // An exception inside `map` becomes an error of the observable, so the subscriber receives
        // the reason and the model stays uninitialized.
        if (!accounts.length) throw ErrorModel.create(reason);
        model.initialize({ accounts, activityData, organization, isOnlyIncoming: SbpB2bOptions.Instance.IsOnlyIncomingPayments });
        return model;
      }),
    );
  }

  protected override getSaveRequest(_model: SbpConnectFormViewModel, claim: DocumentBaseModel): SaveRequest {
    // The signature promises only the base model. The cast relies on `SbpConnectFormViewModel`
    // creating its claim as a `SbpConnectModel`, which has `toClaim`.
    return { url: SbpB2bModuleOptions.Instance.EndPoints.Connect, body: (claim as SbpConnectModel).toClaim() };
  }
}
