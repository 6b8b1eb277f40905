/*
 * Reads, creates, changes, schedules and deletes a company's payment templates over HTTP. Readings
 * go through a cached list: a single template is looked up there and then completed with its
 * payment and schedule. Creating, renaming, saving or deleting a template announces a change under
 * the list's key, which reaches those who listen through onTemplateChange. A schedule takes two
 * requests, one that creates it and one that confirms it, with a confirmation layer between them.
 * Saving or deleting a template also ends kept payment forms that were filled from it.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable, Optional } from '@angular/core';
import { catchError, exhaustMap, filter, forkJoin, map, merge, Observable, of, switchMap, take, takeUntil, tap } from 'rxjs';

import { Drafts, KeptForm } from 'corvane/core/application/back/drafts';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import {
  ConfirmationModel,
  confirmationModelToConfirmRequest,
  confirmationResultToConfirmModel,
  confirmationTypeResponseToSecurityModel,
  ConfirmDataDto,
  ConfirmResultDto,
} from 'corvane/security/confirmation/confirmation-mapping';
import { ConfirmationViewModel } from 'corvane/security/confirmation/confirmation.view-model';
import { whenModalGone } from 'corvane/security/confirmation/when-modal-gone';
import { TemplatePlanDto } from './plan/template-plan.model';
import { TemplateDescriptionModel } from './template-description.model';
import { TemplateEndPoints } from './template.end-points';
import { TemplateDto, TemplateModel, TemplateSource } from './template.model';

/**
 * The cached reading, the change announcements and forgetList must all use this same key, or
 * listeners and the cache would lose touch with each other.
 */
const listKey = 'TEMPLATE_LIST';

/**
 * Lets _endPayments look at the template id of a kept form; the id is optional, as KeptForm itself
 * doesn't promise it.
 */
type PaymentByTemplate = KeptForm & { OriginTemplateId?: DocumentId };

/** The company's payment templates. */
@Injectable()
export class TemplateService {
  /**
   * Shared by both deletions through _post; it lives as long as the service instance.
   */
  private readonly _writes = new NamedWrites();

  /**
   * Without a provider for Drafts the last argument is null, and _endPayments then does nothing.
   */
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _documents: DocumentService,
    private readonly _data: DataService,
    private readonly _confirmations: ConfirmationManagerBaseService,
    @Optional() private readonly _drafts?: Drafts | null,
  ) {}

  onTemplateChange(): Observable<unknown> {
    // Registers the key, so that also those who listen before the first reading hear of changes.
    this._data.getCacheKey({ type: CacheTypes.Personal, key: listKey });
    return this._data.onDataChange(listKey);
  }

  /**
   * The request runs inside the callback, so it is runCached that decides when the bank is asked.
   * DTOs become models before they reach the cache's caller.
   */
  getList(): Observable<TemplateModel[]> {
    return this._data.runCached({ type: CacheTypes.Personal, key: listKey }, () =>
      this._request
        .getLocked(TemplateEndPoints.Instance.TemplateGetAll)
        .pipe(map(({ Data }) => unwrapResponse<TemplateDto>(Data).map((dto) => TemplateModel.create(dto)))),
    );
  }

  /** With payment and schedule, if they can be read; `undefined` when there is no such template. */
  getById(id: DocumentId): Observable<TemplateModel | undefined> {
    // If the list yields again, switchMap drops the details still being read for the former list.
    return this.getList().pipe(
      switchMap((templates) => {
        // The id is compared as a string, so the number 15 finds the template with Id '15'.
        const template = templates.find(({ Id }) => Id === String(id));
        // A planned template whose plan has no TriggerType hasn't had its schedule read yet.
        const needsPlan = !!template?.IsPlanned && !template.Plan.TriggerType;
        // Nothing more is requested for an unknown template or for one that is already complete.
        if (!template || (template.DocumentDetail && !needsPlan)) return of(template);
        // forkJoin fails as soon as one source fails, so each reading turns its own error into
        // null. A template whose schedule can't be read still arrives with its payment, and the
        // other way round.
        return forkJoin({
          document: template.DocumentDetail
            ? of(template.DocumentDetail)
            : this._documents.loadDocumentForTemplate(template).pipe(catchError(() => of(null))),
          plan: needsPlan ? this.getTemplatePlan(template.Id!).pipe(catchError(() => of(null))) : of(null),
        }).pipe(
          map(({ document, plan }) => {
            if (plan) template.Plan.fromDto(plan);
            // The template found in the list is changed in place, not copied. After a failed
            // reading DocumentDetail is null, which counts as not read, so a later call that gets
            // the same object tries again.
            return Object.assign(template, { DocumentDetail: document });
          }),
        );
      }),
    );
  }

  getTemplatePlan(id: DocumentId): Observable<TemplatePlanDto> {
    const params = { template_id: String(id) };
    return this._request.getLocked(TemplateEndPoints.Instance.TemplateGetPlan, { params }).pipe(map(readAnswer<TemplatePlanDto>));
  }

  /** Makes a template of a document or of a line of a statement. */
  createTemplate(document: TemplateSource, description: TemplateDescriptionModel): Observable<TemplateModel> {
    // The model is built at the time of the call, before the request is subscribed to; the answer
    // only adds the id.
    const template = TemplateModel.fromDocument(document, description);
    const params = removeEmptyValues(template.toCreateQueryParams());
    // The description goes in the body, the data taken from the document in the query.
    return this._request.postLocked(TemplateEndPoints.Instance.TemplateCreate, description.toDto(), { params }).pipe(
      map((response) => {
        // The id is set before the change is announced and before the caller gets the template.
        template.setTemplateId(readFields<{ id?: DocumentId }>(response).id);
        return template;
      }),
      tap(() => this.templateListChange()),
    );
  }

  changeDescription(description: TemplateDescriptionModel): Observable<TemplateDescriptionModel> {
    return this._request.postLocked(TemplateEndPoints.Instance.TemplateChangeDescription, description.toDto()).pipe(
      map((response) => {
        // The result of readAnswer isn't needed: the caller gets back the description it passed
        // in. If readAnswer throws, no change is announced.
        readAnswer(response);
        return description;
      }),
      tap(() => this.templateListChange()),
    );
  }

  /** Yields once the schedule is confirmed, and completes without a value when the user gives up. */
  createAndConfirmRegularTemplate(plan: TemplatePlanDto): Observable<void> {
    // The first request supplies the confirmation to show. The callback sends the plan again when
    // the layer needs another confirmation.
    return this.createRegularTemplate(plan).pipe(
      switchMap((confirmation) => this._confirmations.showConfirmationLayer(confirmation, () => this.createRegularTemplate(plan))),
      switchMap(({ model, modal }) => {
        // Without a modal there is nothing to wait for, so the confirmation is sent at once. A
        // refusal then passes on to the last step, which throws it as an error.
        if (!modal || !(model instanceof ConfirmationViewModel)) return this.confirmRegularTemplate(model as ConfirmationModel);
        const { close, submit } = modal.InnerComponent.instance as Record<'close' | 'submit', Observable<unknown>>;
        // exhaustMap ignores further submits while one is being sent. A refused attempt is written
        // into the view model and filtered out, so the modal stays open for another try; success
        // or a failed request closes it.
        return submit.pipe(
          // Closing the modal doesn't stop a confirmation that is already being sent.
          takeUntil(merge(close, whenModalGone(modal))),
          exhaustMap(() => this.confirmRegularTemplate(model.toModel())),
          tap((answer) => model.fromModel(answer)),
          filter(({ SecurityModel }) => SecurityModel.Success),
          tap({ next: () => modal.close(), error: () => modal.close() }),
        );
      }),
      take(1),
      map(({ SecurityModel }) => {
        // Only the way without a modal can get here unsuccessfully, because the modal's way has
        // filtered refusals out.
        if (!SecurityModel.Success) throw ErrorModel.create(SecurityModel.ErrorText || 'Не удалось подтвердить автоплатеж');
      }),
    );
  }

  /**
   * The docId from the answer goes into the new ConfirmationModel, which confirmRegularTemplate
   * later turns into its request.
   */
  createRegularTemplate(plan: TemplatePlanDto): Observable<ConfirmationModel> {
    return this._request.post(TemplateEndPoints.Instance.TemplateCreateRegular, plan).pipe(
      map(readAnswer<{ docId: string; confirmData: ConfirmDataDto }>),
      map(({ docId, confirmData }) => confirmationTypeResponseToSecurityModel(new ConfirmationModel(docId), confirmData)),
    );
  }

  /**
   * A refusal is an ordinary value here, not an error: callers must look at SecurityModel.Success.
   * The list change is announced only on success.
   */
  confirmRegularTemplate(model: ConfirmationModel): Observable<ConfirmationModel> {
    const params = { ...confirmationModelToConfirmRequest(model) };
    return this._request.post(TemplateEndPoints.Instance.TemplateConfirmRegular, undefined, { params }).pipe(
      map(readAnswer<{ confirmResult: ConfirmResultDto }>),
      map(({ confirmResult }) => confirmationResultToConfirmModel(model, confirmResult)),
      tap(({ SecurityModel }) => SecurityModel.Success && this.templateListChange()),
    );
  }

  /** Makes a template of a form's payment without paying it; the document itself holds the template's name. */
  createFromForm(document: DocumentBaseModel): Observable<unknown> {
    // createDoc is added after the document's own fields, so it wins over a field of the same name
    // in the DTO.
    return this._save(document, { createDoc: false });
  }

  /** Saves the payment of a template; the document has the template's id. */
  updateTemplate(document: DocumentBaseModel): Observable<unknown> {
    // Kept forms are ended only after the save has succeeded; a failed one leaves them as they
    // were.
    return this._save(document).pipe(tap(() => this._endPayments(document.Id)));
  }

  deleteTemplate(id: DocumentId): Observable<void> {
    return this._post(TemplateEndPoints.Instance.TemplateDelete, id).pipe(
      tap(() => {
        // The outdated forms are ended first, so those who hear of the list change no longer meet
        // them.
        this._endPayments(id);
        this.templateListChange();
      }),
    );
  }

  /** Ends the schedule; the template stays. */
  deleteRegularTemplate(id: DocumentId): Observable<void> {
    return this._post(TemplateEndPoints.Instance.TemplateDeletePlan, id);
  }

  /** Templates may have been changed by another user or by a payment, so the next reading asks the bank. */
  forgetList(): void {
    this._data.removeByKey(listKey);
  }

  /**
   * Announces a change to those who listen, whereas forgetList removes the entry by its key.
   */
  templateListChange(): void {
    this._data.dataChange(listKey);
  }

  /** Ends kept forms that were filled from the former template: they would still pay its old payee. */
  private _endPayments(id?: DocumentId): void {
    // A form that is under way is left alone, even if it was filled from this template.
    this._drafts?.endWhere((form) => !form.isUnderWay && (form as PaymentByTemplate).OriginTemplateId === id);
  }

  private _save(document: DocumentBaseModel, more: object = {}): Observable<unknown> {
    // The default applies only when DocType is undefined, not when it is null.
    const { DocType = DocumentTypes.unknown } = document;
    return this._documents.saveDocument(DocType, { ...document.toDto(), ...more }).pipe(tap(() => this.templateListChange()));
  }

  private _post(url: string, id: DocumentId): Observable<void> {
    // The headers come from NamedWrites, so the request is passed as a function and not built
    // beforehand.
    const send = (headers: HttpHeaders) => this._request.postLocked(url, {}, { params: { template_id: id }, headers });
    // The name joins address and id, so deleting template 5 and deleting its schedule are two
    // different writes, as are deletions of templates 5 and 6.
    return this._writes.run(`${url} ${id}`, send).pipe(map((response) => void readAnswer(response)));
  }
}
