import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContragentCreateFormViewModel } from 'corvane/contragent/edit-form/contragent-create-form.view-model';
import { ContragentEditComponent } from 'src/app.mobile/custom.module/contragent/edit/contragent-edit.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContragentContainerService } from './contragent-container.service';
import { ContragentFormPage } from './contragent-form-page';
import { ContragentKindsComponent } from './contragent-kinds.component';

/** A new counterparty: the user first chooses its kind. */
@Component({
  selector: 'contragent-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentEditComponent, ContragentKindsComponent, PageComponent],
  template: `
    <app-page title="Новый контрагент" [form]="Model">
      @if (isReady) {
        @if (Model) {
          <contragent-kinds [form]="Model" />
        }
        <contragent-edit
          [form]="Model"
          [contragent]="contragent"
          (begin)="showNew($event)"
          (restart)="beginAnew()"
          (success)="toContragent($event)"
          (onCancel)="cancel()"
        />
      }
    </app-page>
  `,
})
export class ContragentCreateComponent extends ContragentFormPage {
  constructor(private readonly _container: ContragentContainerService) {
    super();
  }

  /** Data from another page replace what the user has entered here before. */
  override begin(): void {
    const { draft } = this._container;
    this._container.draft = undefined;
    const isWaiting = this.resume();
    if (draft && this.Model) {
      this._drafts.end(this.Model);
      this.clear();
    }
    if (draft || !isWaiting) this.start(draft);
    else this.isReady = true;
  }

  /** Data from another page count as entered, so that the form is kept: the user couldn't find them again. */
  protected showNew(form: ContragentCreateFormViewModel): void {
    this.show(form);
    if (this.contragent) form.markAsFilled();
  }
}
