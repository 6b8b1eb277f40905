import { Directive, EventEmitter, inject, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  filter,
  asyncScheduler,
  catchError,
  distinctUntilChanged,
  finalize,
  forkJoin,
  map,
  merge,
  observeOn,
  of,
  skip,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  take,
} from 'rxjs';

import { Drafts } from 'corvane/core/application/back/drafts';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { BankService } from '../bank.service';
import { ContragentDaDataManagerService } from '../contragent-dadata-manager.service';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentModel } from '../contragent.model';
import { ContragentService } from '../contragent.service';
import { CorrDirectionModel } from '../corr-direction.model';
import { watchReliability } from '../reliability-watch';
import { RequestSourceComponent } from '../request-source-component.enum';
import { ContragentAccountFormViewModel } from './contragent-account-form.view-model';
import { ContragentAutosave } from './contragent-autosave';
import { ContragentCreateFormViewModel } from './contragent-create-form.view-model';
import { keepOthersChanges } from './keep-others-changes';
import {
  getIsFullSimilarContragent,
  getSimilarChecks,
  getSimilarContragent,
  getSimilarRequisitesText,
  SimilarContragent,
} from './similar-contragents';

/** Creates or changes a counterparty, and warns when the directory has a similar one. */
@Directive()
export abstract class ContragentEditCorporateBaseComponent implements OnInit, OnDestroy {
  /** The counterparty to change. One without an id only provides the first values of the form. */
  @Input() contragent?: ContragentModel | null;
  /** Opens the form with an additional empty account, which comes first. */
  @Input() newReq = false;
  /** A form that the user has left before and now continues. */
  @Input() form?: ContragentCreateFormViewModel;
  /** Emits the new form when `form` is empty. */
  @Output() readonly begin = new EventEmitter<ContragentCreateFormViewModel>();
  /** The user discards the restored values and starts with the bank's data. */
  @Output() readonly restart = new EventEmitter<void>();
  /** The id of the saved counterparty, or of the similar one that the user has chosen instead. */
  @Output() readonly success = new EventEmitter<string>();
  @Output() readonly onCancel = new EventEmitter<void>();

  Model?: ContragentCreateFormViewModel;
  loading = false;
  /** The bank's verdict on the requisites; undefined while there is none. */
  IsContragentValid?: boolean;
  IsLoadedContragent = false;

  protected _organization?: OrganizationInfoModel;
  protected readonly unsubscriber = new Subject<void>();
  private readonly _drafts = inject(Drafts);
  private readonly _notices = inject(CompanyNoticesService);

  constructor(
    protected readonly _contragents: ContragentService,
    protected readonly _suggestions: ContragentDaDataManagerService,
    protected readonly _autosave: ContragentAutosave,
    protected readonly _modals: IModalService,
    protected readonly _translate: TranslateService,
    protected readonly _banks: BankService,
  ) {}

  ngOnInit(): void {
    if (this.form) return this.attend(this.form);
    this.loading = true;
    forkJoin([this._contragents.getPersonalInformation().pipe(catchError(() => of(undefined))), this._autosave.identify()])
      .pipe(
        // Asynchronous, as the page around the form has already been drawn without a model in this round.
        observeOn(asyncScheduler),
        takeUntil(this.unsubscriber),
      )
      .subscribe(([organization]) => {
        this._organization = organization;
        this.loading = false;
        const model = this.contragent ? this.initializeWith(this.contragent) : this.createModel();
        this._autosave.restore(model, this.contragent);
        this._autosave.watch(model, this.contragent);
        this.begin.emit(model);
        this.attend(model);
      });
  }

  ngOnDestroy(): void {
    this.unsubscriber.next();
    this.unsubscriber.complete();
    this._suggestions.unsubscribeFromChanges();
  }

  createModel(): ContragentCreateFormViewModel {
    return new ContragentCreateFormViewModel(true, this._organization);
  }

  initializeWith(contragent: ContragentModel): ContragentCreateFormViewModel {
    const model = this.createModel();
    model.fromModel(contragent, true);
    model.presetAccounts(contragent.Accounts);
    model.opened = contragent.Id ? model.toModel() : undefined;
    if (this.newReq) model.presetAccounts([new CorrDirectionModel(), ...contragent.Accounts]);
    return model;
  }

  /** An empty account is deleted without a question. */
  deleteAccount(account: ContragentAccountFormViewModel): void {
    if (!account.isFormFilled()) {
      this.Model?.removeAccountForm(account);
      return;
    }
    const question = { title: 'Внимание', text: 'Вы уверены, что хотите удалить?' };
    this._modals.ask(question).subscribe((agrees) => agrees && this.Model?.removeAccountForm(account));
  }

  submit(): void {
    const { Model: form } = this;
    if (!form || form.isUnderWay || form.IsInvalid) return;
    const entered = form.toModel();
    const work = this._notices.follow();
    form.isUnderWay = true;
    this._contragents
      .getCorrespondentList()
      .pipe(take(1))
      .subscribe({
        next: (existing) => {
          // Not at the end of this stream: by then the counterparty is already being saved.
          form.isUnderWay = false;
          const present = form.opened && existing.find(({ Id }) => Id === form.Id);
          const model = form.opened && present ? keepOthersChanges(entered, form.opened, present) : entered;
          const similar = getSimilarContragent(model, getSimilarChecks(model), existing);
          if (!similar) this.submitModel(model);
          else if (form.isAway) work.tell('Контрагент не сохранен: похожий уже есть. Вернитесь к форме, чтобы решить, что с ним делать');
          else this.askAboutTwin(model, similar);
        },
        error: (error) => {
          form.isUnderWay = false;
          work.fail(error);
        },
      });
  }

  /** Continues when the user leaves the page, so that the lists learn of the change. */
  submitModel(model: ContragentModel): void {
    const { Model: form } = this;
    if (!form) return;
    const work = this._notices.follow();
    form.isUnderWay = true;
    this._contragents
      .edit(model.toDto())
      .pipe(finalize(() => (form.isUnderWay = false)))
      .subscribe({
        next: ({ IsSuccess, ErrorModel: error, Result }) => {
          if (!IsSuccess) return work.fail(error);
          work.tell(model.Id ? 'Контрагент успешно обновлен' : 'Контрагент успешно создан');
          this.end(Result);
        },
        error: (error) => work.fail(error),
      });
  }

  private end(id?: string): void {
    // A user who has gone to another page meanwhile stays there.
    if (this.Model && this._drafts.end(this.Model)) this.success.emit(id);
  }

  /** Connects the shown form with the suggestions, the check of the requisites and the list of banks. */
  private attend(model: ContragentCreateFormViewModel): void {
    this.Model = model;
    this._suggestions.subscribeFromChanges(model, 'CorrFullName');
    this.getContragentRating(model);
    // Without the list of banks the form works, too: the server checks the BICs anyway.
    this._banks
      .getBanksRu()
      .pipe(
        catchError(() => of([])),
        takeUntil(this.unsubscriber),
      )
      .subscribe((banks) => model.setBanks(banks));
  }

  /** Checks the requisites and the first account anew after each change. A change of the kind replaces their fields. */
  private getContragentRating(model: ContragentCreateFormViewModel): void {
    const isCompany = () => model.getFormValue('ContragentType') === String(ContragentTypes.UL);
    const controls = () => {
      const { Inn, Kpp } = model.CorrRequisitesForm.ControlsMap;
      return { inn: Inn, kpp: isCompany() ? Kpp : undefined, account: model.ActiveAccountForms[0]?.ControlsMap.CorrAccNumber };
    };
    const requisites = model.valueChanges('ContragentType').pipe(
      startWith(null),
      switchMap(() => {
        const { inn, kpp } = controls();
        return merge(...[inn, kpp].flatMap((control) => control?.ValueChanges ?? []));
      }),
    );
    const account = model.Accounts.Changes.pipe(
      startWith(null),
      map(() => model.ActiveAccountForms[0]?.getFormValue('CorrAccNumber')),
      distinctUntilChanged(),
      skip(1),
    );
    const check = () => {
      const { inn, kpp, account } = controls();
      return this._contragents.checkContragentRatingInZSK(RequestSourceComponent.ContragentEdit, inn, kpp, account);
    };
    watchReliability(merge(requisites, account), check)
      .pipe(takeUntil(this.unsubscriber))
      .subscribe((verdict) => {
        this.IsContragentValid = verdict;
        this.IsLoadedContragent = true;
      });
  }

  /** When all requisites match, the user can only open the counterparty that exists; with a partial match they may still save theirs. */
  private askAboutTwin(model: ContragentModel, similar: SimilarContragent): void {
    const isFull = getIsFullSimilarContragent(similar, getSimilarChecks(model));
    const yes = isFull ? 'Перейти к созданному контрагенту' : 'Сохранить контрагента';
    const text = getSimilarRequisitesText(model, similar, isFull, (part) => this._translate.instant(part));
    this._modals
      .ask({ title: 'Внимание', text, yes })
      .pipe(filter(Boolean))
      .subscribe(() => (isFull ? this.end(similar.contragent.Id) : this.submitModel(model)));
  }
}
