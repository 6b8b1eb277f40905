import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent, IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subject, Subscription, takeUntil } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { EntitledPersonsListViewModel } from 'corvane/user/entitled-persons/entitled-persons-list.view-model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';

/** Whom the company has named to the bank as contacts. */
@Component({
  selector: 'persons-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    KwNavigateBarModule,
    LoadStateComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './persons-list.component.html',
  styleUrls: ['../settings-page.scss', './persons-list.component.scss'],
})
export class PersonsListComponent implements OnInit, OnDestroy {
  model?: EntitledPersonsListViewModel;
  failed = false;

  private readonly _destroyed = new Subject<void>();
  private _reading?: Subscription;

  constructor(
    private readonly _persons: EntitledPersonsService,
    private readonly _modalService: IModalService,
    private readonly _router: Router,
  ) {}

  ngOnInit(): void {
    this.read();
    this._persons.onEntitledPersonsListChange$.pipe(takeUntil(this._destroyed)).subscribe(() => this.read());
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    this.model?.unsubscribeFromChanges();
  }

  read(done: () => void = () => {}): void {
    this.failed = false;
    this._reading?.unsubscribe();
    this._reading = this._persons
      .getEntitledPersons()
      .pipe(finalize(done), takeUntil(this._destroyed))
      .subscribe({
        next: (persons) => {
          const model = (this.model ??= new EntitledPersonsListViewModel());
          model.AllItems = persons;
          model.initialize(persons);
          // A search goes on over the new list.
          model.filtering(model.Filter.toModel().Search);
          if (!persons.length) model.NoResults = false;
        },
        error: (error: unknown) => {
          if (this.model) this._modalService.showError(error);
          else this.failed = true;
        },
      });
  }

  doRefresh(event: RefresherCustomEvent): void {
    this.read(() => void event.target.complete());
  }

  goBack(): void {
    void this._router.navigateByUrl('/cabinet/settings');
  }

  createEntitledPerson(): void {
    void this._router.navigateByUrl('/cabinet/settings/persons-list/create');
  }

  toEntitledPersonDetail(id: DocumentId): void {
    void this._router.navigate(['/cabinet/settings/persons-list', id, 'view']);
  }
}
