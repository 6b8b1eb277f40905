import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { FormControlsModuleOptions } from 'corvane/form-controls/view-models/form-controls-module.options';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';

/** Says why a required field can't be filled in: the company has no product for it. Leads to a new account where that would help. */
@Component({
  selector: 'no-products',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [RouterLink, TranslatePipe],
  template: `
    @if (isShown) {
      <p role="status">
        @if (model.ControlOptions.noProducts; as reason) {
          {{ reason | translate }}
        } @else {
          {{ 'У компании нет подходящего счёта.' | translate }}
          @if (newAccountPage) {
            <a [routerLink]="newAccountPage">{{ 'Открыть счёт' | translate }}</a>
          }
        }
      </p>
    }
  `,
  styles: `
    @use '../base/field';

    p {
      @include field.note;
    }

    a {
      color: var(--brand);
    }
  `,
})
export class NoProductsComponent {
  @Input({ required: true }) model!: SelectProductFormControlViewModel;

  protected readonly newAccountPage = FormControlsModuleOptions.Instance.NewAccountPage;

  /** A field that still waits for its list is read-only. */
  protected get isShown(): boolean {
    const { Disabled, IsRequired, ListItems, Readonly } = this.model;
    return IsRequired && !ListItems.length && !Readonly && !Disabled;
  }
}
