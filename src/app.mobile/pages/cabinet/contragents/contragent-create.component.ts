import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContragentAutosave } from 'corvane/contragent/edit-form/contragent-autosave';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { ContragentEditComponent } from 'src/app.mobile/custom.module/contragent/edit/contragent-edit.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContragentContainerService } from './contragent-container.service';
import { FormPageBase } from './form-page-base';

/** A new counterparty, of a kind that the user chooses first. */
@Component({
  selector: 'contragent-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentEditComponent, CustomChipComponent, PageComponent],
  template: `
    <app-page title="Новый контрагент" [isForm]="true" (afterBack)="end()">
      @if (isOpen) {
        @let form = edit.Model;
        <div class="chips chip-row chip-row_wide">
          @for (type of form?.TypesForShow; track type.Value) {
            <app-custom-chip
              [label]="type.Name"
              [isActive]="type.Value === form?.getFormValue('ContragentType')"
              (click)="form?.setFormValue('ContragentType', type.Value)"
            />
          }
        </div>
        <contragent-edit #edit [contragent]="contragent" (success)="toContragent($event)" (onCancel)="giveUp()" />
      }
    </app-page>
  `,
  styles: `
    .chips {
      margin-bottom: var(--space-4);
    }
  `,
})
export class ContragentCreateComponent extends FormPageBase {
  protected contragent?: ContragentModel;

  constructor(
    back: GoBackService,
    routing: RoutingState,
    autosave: ContragentAutosave,
    private readonly _container: ContragentContainerService,
    private readonly _ending: DocumentEndingService,
  ) {
    super(back, routing, autosave);
  }

  /** A company that another page hands over takes the place of what has been typed here before. */
  override ionViewWillEnter(): void {
    const { draft } = this._container;
    if (draft) {
      this.end();
      this.contragent = draft;
      this._container.draft = undefined;
    }
    super.ionViewWillEnter();
  }

  protected override close(): void {
    super.close();
    this.contragent = undefined;
  }

  protected toContragent(id: string): void {
    if (!this.isInFront) return this.end();
    this.end();
    this._ending.goOn(['/cabinet/contragents', id]);
  }
}
