/*
 * Lists the contact persons with a search and pull-to-refresh. The reading and the subscription to
 * changes live from entering the page to leaving it, not from creation to destruction. Each result
 * passes through _show into one view model that is kept between readings, so the user's search
 * outlasts a refresh.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent, IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { EntitledPersonModel } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsListViewModel } from 'corvane/user/entitled-persons/entitled-persons-list.view-model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The company's contact persons for the bank. */
@Component({
  selector: 'persons-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    CustomButtonComponent,
    IconButtonComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    KwNavigateBarModule,
    LoadStateComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './persons-list.component.html',
  styleUrls: ['../../../../shared/refreshed-content.scss', './persons-list.component.scss'],
})
export class PersonsListComponent implements OnDestroy {
  /**
   * Undefined until the first list has arrived.
   */
  model?: EntitledPersonsListViewModel;
  readonly reading = new Reading(() => this._persons.getEntitledPersons(), { show: (persons) => this._show(persons) });

  private _following?: Subscription;

  constructor(
    private readonly _persons: EntitledPersonsService,
    private readonly _router: Router,
  ) {}

  /**
   * Ionic keeps a page alive under the one opened on top of it, so coming back from a person
   * creates nothing anew. This hook runs on each entry and is therefore the place to take up the
   * reading and listen for changes.
   */
  ionViewWillEnter(): void {
    this.reading.resume();
    this._following = this._persons.onEntitledPersonsListChange$.subscribe(() => this.reading.refresh());
  }

  ionViewWillLeave(): void {
    this._following?.unsubscribe();
    this.reading.end();
  }

  ngOnDestroy(): void {
    // Covers a page destroyed without being left first. After an ordinary leave it runs a second
    // time: unsubscribing again does nothing, and the reading's end has to bear a repeated call as
    // well.
    this.ionViewWillLeave();
    this.model?.unsubscribeFromChanges();
  }

  doRefresh(event: RefresherCustomEvent): void {
    this.reading.read();
    // The refresher closes at once, without waiting for the reply.
    void event.target.complete();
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

  private _show(persons: EntitledPersonModel[]): void {
    // Created once and then reused: a new view model for each reading would lose the text in its
    // search field.
    const model = (this.model ??= new EntitledPersonsListViewModel());
    // The new persons have to be in place before filtering runs, or the search would go through
    // the former list.
    model.AllItems = persons;
    model.initialize(persons);
    // Applies the current search to the new list.
    model.filtering(model.Filter.toModel().Search);
    // NoResults is for a search that found nothing. A company without contact persons is a
    // different case, so the flag is cleared, and this has to come after filtering, which may set
    // it.
    if (!persons.length) model.NoResults = false;
  }
}
