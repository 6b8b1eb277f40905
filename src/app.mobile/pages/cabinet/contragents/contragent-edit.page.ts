import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { ContragentAutosave } from 'corvane/contragent/edit-form/contragent-autosave';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { ContragentEditComponent } from 'src/app.mobile/custom.module/contragent/edit/contragent-edit.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { FormPageBase } from './form-page-base';

/** Changes a counterparty, or gives it another account. */
@Component({
  selector: 'contragent-edit-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentEditComponent, PageComponent],
  template: `
    <app-page
      [isForm]="!!Contragent"
      [title]="AddAccount ? 'Новый счёт' : 'Изменить контрагента'"
      (afterBack)="end()"
      failedText="Не удалось получить данные контрагента"
      [of]="reading"
    >
      @if (isOpen && Contragent) {
        <contragent-edit [contragent]="Contragent" [newReq]="AddAccount" (success)="toContragent($event)" (onCancel)="giveUp()" />
      }
    </app-page>
  `,
})
export class ContragentEditPage extends FormPageBase {
  Contragent?: ContragentModel;
  readonly AddAccount: boolean;

  /** A form that is still being filled in keeps the counterparty that it began with. */
  protected readonly reading = new Reading(() => this._contragents.getById(this._id), {
    isFixed: true,
    show: (contragent) => (this.Contragent = contragent),
  });
  private readonly _id: string;

  constructor(
    { snapshot }: ActivatedRoute,
    back: GoBackService,
    routing: RoutingState,
    autosave: ContragentAutosave,
    private readonly _contragents: ContragentService,
    private readonly _ending: DocumentEndingService,
  ) {
    super(back, routing, autosave);
    this._id = snapshot.params['id'];
    this.AddAccount = snapshot.queryParams['addAccount'] === 'true';
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    if (!this.Contragent) this.reading.readAnew();
  }

  protected override close(): void {
    super.close();
    this.reading.end();
    this.Contragent = undefined;
  }

  toContragent(id: string): void {
    if (!this.isInFront) return this.end();
    this.end();
    this._ending.goOn(['/cabinet/contragents', id]);
  }
}
