import { Directive, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { asyncScheduler, catchError, finalize, merge, observeOn, of, startWith, Subject, switchMap, takeUntil } from 'rxjs';

import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { BankService } from '../bank.service';
import { ContragentDaDataManagerService } from '../contragent-dadata-manager.service';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentModel } from '../contragent.model';
import { ContragentService } from '../contragent.service';
import { watchReliability } from '../reliability-watch';
import { RequestSourceComponent } from '../request-source-component.enum';
import { ContragentAccountFormViewModel } from './contragent-account-form.view-model';
import { ContragentAutosave } from './contragent-autosave';
import { ContragentCreateFormViewModel } from './contragent-create-form.view-model';
import {
  getIsFullSimilarContragent,
  getSimilarChecks,
  getSimilarContragent,
  getSimilarRequisitesText,
  SimilarContragent,
} from './similar-contragents';

/** Enters a counterparty or changes one, and keeps the directory free of twins. */
@Directive()
export abstract class ContragentEditCorporateBaseComponent implements OnInit, OnDestroy {
  /** The counterparty to change. One without an id only fills the form in. */
  @Input() contragent?: ContragentModel | null;
  /** The form has been opened to add an account. */
  @Input() newReq = false;
  /** The id of the counterparty that has been saved, or of the one that the user preferred to it. */
  @Output() readonly success = new EventEmitter<string>();
  @Output() readonly onCancel = new EventEmitter<void>();

  Model?: ContragentCreateFormViewModel;
  loading = false;
  /** The bank's verdict on the requisites; nothing as long as there is none. */
  IsContragentValid?: boolean;
  IsLoadedContragent = false;
  /** The form goes on with what has been typed before the page was closed. */
  isRestored = false;

  protected _organization?: OrganizationInfoModel;
  protected readonly unsubscriber = new Subject<void>();
  private readonly _restarted = new Subject<void>();

  constructor(
    protected readonly _contragents: ContragentService,
    protected readonly _suggestions: ContragentDaDataManagerService,
    protected readonly _autosave: ContragentAutosave,
    protected readonly _modals: IModalService,
    protected readonly _translate: TranslateService,
    protected readonly _banks: BankService,
  ) {}

  ngOnInit(): void {
    this.loading = true;
    this._contragents
      .getPersonalInformation()
      .pipe(
        catchError(() => of(undefined)),
        // Never at once: the page around the form has drawn itself without its model.
        observeOn(asyncScheduler),
        takeUntil(this.unsubscriber),
      )
      .subscribe((organization) => {
        this._organization = organization;
        this.start();
      });
  }

  ngOnDestroy(): void {
    this.unsubscriber.next();
    this.unsubscriber.complete();
    this._suggestions.unsubscribeFromChanges();
    this.Model?.unsubscribeAll();
  }

  createModel(): ContragentCreateFormViewModel {
    return new ContragentCreateFormViewModel(true, this._organization);
  }

  initializeWith(contragent: ContragentModel): ContragentCreateFormViewModel {
    const model = this.createModel();
    model.fromModel(contragent, true);
    model.presetAccounts(contragent.Accounts);
    if (this.newReq) model.addAccountForm();
    return model;
  }

  /** An empty account goes at once. */
  deleteAccount(account: ContragentAccountFormViewModel): void {
    if (!account.isFormFilled()) {
      this.Model?.removeAccountForm(account);
      return;
    }
    const confirm = new ActionButton('Да');
    confirm.onClick = () => this.Model?.removeAccountForm(account);
    this._modals.showConfirm('Внимание', confirm, new ActionButton('Отмена'), 'Вы уверены, что хотите удалить?');
  }

  submit(): void {
    if (!this.Model || this.loading || this.Model.IsInvalid) return;
    this.loading = true;
    const model = this.Model.toModel();
    this._contragents
      .getCorrespondentList()
      .pipe(takeUntil(this.unsubscriber))
      .subscribe({
        next: (existing) => {
          const similar = getSimilarContragent(model, getSimilarChecks(model), existing);
          if (!similar) return this.submitModel(model);
          this.loading = false;
          this.askAboutTwin(model, similar);
        },
        error: (error) => {
          this.loading = false;
          this._modals.showError(error);
        },
      });
  }

  submitModel(model: ContragentModel): void {
    this.loading = true;
    // Also to its end when the user has gone on: the lists have to hear of it.
    this._contragents
      .edit(model.toDto())
      .pipe(finalize(() => (this.loading = false)))
      .subscribe({
        next: ({ IsSuccess, ErrorModel: error, Result }) => {
          if (!IsSuccess) return this._modals.showError(error);
          this._autosave.clear();
          NotificationsService.showMessage(model.Id ? 'Контрагент успешно обновлен' : 'Контрагент успешно создан');
          this.success.emit(Result);
        },
        error: (error) => this._modals.showError(error),
      });
  }

  /** The user begins with what the bank holds. */
  dropRestored(): void {
    this._autosave.clear();
    this.Model?.unsubscribeAll();
    this._suggestions.unsubscribeFromChanges();
    this._restarted.next();
    this.start();
  }

  private start(): void {
    const model = this.contragent ? this.initializeWith(this.contragent) : this.createModel();
    this.Model = model;
    this._suggestions.subscribeFromChanges(model, 'CorrFullName');
    this.isRestored = this._autosave.restore(model, this.contragent);
    this._autosave.watch(model, this.contragent);
    this.getContragentRating(model);
    // The bank's server knows the BICs, too: the form can do without their list.
    this._banks
      .getBanksRu()
      .pipe(
        catchError(() => of([])),
        takeUntil(merge(this.unsubscriber, this._restarted)),
      )
      .subscribe((banks) => model.setBanks(banks));
    this.loading = false;
  }

  /** Follows the requisites and the first account, which change with the kind. */
  private getContragentRating(model: ContragentCreateFormViewModel): void {
    const isCompany = () => model.getFormValue('ContragentType') === String(ContragentTypes.UL);
    const controls = () => {
      const { Inn, Kpp } = model.CorrRequisitesForm.ControlsMap;
      return { inn: Inn, kpp: isCompany() ? Kpp : undefined, account: model.ActiveAccountForms[0]?.ControlsMap.CorrAccNumber };
    };
    const changes = model.valueChanges('ContragentType').pipe(
      startWith(null),
      switchMap(() => merge(...Object.values(controls()).flatMap((control) => control?.ValueChanges ?? []))),
    );
    const check = () => {
      const { inn, kpp, account } = controls();
      return this._contragents.checkContragentRatingInZSK(RequestSourceComponent.ContragentEdit, inn, kpp, account);
    };
    watchReliability(changes, check)
      .pipe(takeUntil(merge(this.unsubscriber, this._restarted)))
      .subscribe((verdict) => {
        this.IsContragentValid = verdict;
        this.IsLoadedContragent = true;
      });
  }

  /** The very same one can only be opened; one that has something in common may be saved all the same. */
  private askAboutTwin(model: ContragentModel, similar: SimilarContragent): void {
    const isFull = getIsFullSimilarContragent(similar, getSimilarChecks(model));
    const confirm = new ActionButton(isFull ? 'Перейти к созданному контрагенту' : 'Сохранить контрагента');
    confirm.onClick = () => {
      if (!isFull) return this.submitModel(model);
      this._autosave.clear();
      this.success.emit(similar.contragent.Id);
    };
    const text = getSimilarRequisitesText(model, similar, isFull, (part) => this._translate.instant(part));
    this._modals.showConfirm('Внимание', confirm, new ActionButton('Отмена'), text, 'wrap-text');
  }
}
