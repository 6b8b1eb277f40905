/*
 * Gets the stored counterparty to the edit form, unless a form from an earlier visit can be
 * resumed. begin() chooses between the two; after a reading, start() of the base class keeps the
 * record and sets isReady, at which the template creates the form. Once there is a Model, the page
 * component no longer gets the reading, so the form takes the place of the loading state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { ContragentService } from 'corvane/contragent/contragent.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { ContragentEditComponent } from 'src/app.mobile/custom.module/contragent/edit/contragent-edit.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContragentFormPage } from './contragent-form-page';
import { ContragentKindsComponent } from './contragent-kinds.component';

/** Edits a counterparty, or adds an account to it. */
@Component({
  selector: 'contragent-edit-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentEditComponent, ContragentKindsComponent, PageComponent],
  template: `
    <app-page
      failedText="Не удалось получить данные контрагента"
      [title]="AddAccount ? 'Новый счёт' : 'Изменить контрагента'"
      [form]="Model"
      [of]="Model ? undefined : reading"
    >
      @if (isReady) {
        @if (Model) {
          <contragent-kinds [form]="Model" />
        }
        <contragent-edit
          [form]="Model"
          [contragent]="contragent"
          [newReq]="AddAccount"
          (begin)="show($event)"
          (restart)="beginAnew()"
          (success)="toContragent($event)"
          (onCancel)="cancel()"
        />
      }
    </app-page>
  `,
})
export class ContragentEditPage extends ContragentFormPage {
  /**
   * The arrow functions look up the route and the service only when they are called, so this field
   * doesn't depend on the constructor having assigned them.
   */
  protected readonly reading = new Reading(() => this._contragents.getById(this._route.snapshot.params['id']), {
    isFixed: true,
    show: (contragent) => this.start(contragent),
  });

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _contragents: ContragentService,
  ) {
    super();
  }

  get AddAccount(): boolean {
    // Query parameters are strings: only the exact text 'true' counts, while 'false', '1' or none
    // means an ordinary edit.
    return this._route.snapshot.queryParams['addAccount'] === 'true';
  }

  override begin(): void {
    // A resumed form needs no request, but clear() may have reset isReady, so it is set here;
    // otherwise start() sets it after the reading.
    if (this.resume()) this.isReady = true;
    else this.reading.readAnew();
  }
}
