/*
 * Offers a row of chips, one for each payee kind, and a search field, both working on the view
 * model that the parent passes in. The component keeps no selection of its own: a tap writes to
 * the form value `ContragentType`, and the chips read the same value back to find the active one.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { TemplateListFilterFormViewModel } from 'corvane/template/list/template-list-filter-form.view-model';

/** Filters templates by the payee's kind and by name. */
@Component({
  selector: 'template-list-filter-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent, SearchFormControlComponent],
  template: `
    <div class="chip-row chip-row_wide">
      @for (kind of kinds; track kind.Value) {
        <app-custom-chip [label]="kind.Name" [isActive]="IsContragentTypeActive(kind.Value)" (click)="selectContragentType(kind)" />
      }
    </div>
    <search-control [model]="model.ControlsMap.Search" [form]="model.Form" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      margin-bottom: var(--space-4);
    }
  `,
})
export class TemplateListFilterFormMobileComponent {
  @Input({ required: true }) model!: TemplateListFilterFormViewModel;

  protected get kinds(): SelectItemModel[] {
    // Without the control or its items the row of chips is empty, and the search field is shown
    // alone.
    return this.model.getControl<SelectFormControlViewModel>('ContragentType')?.ListItems ?? [];
  }

  protected IsContragentTypeActive(kind: unknown): boolean {
    // The comparison is strict: a form value of '1' doesn't activate a chip whose Value is 1.
    return this.model.getFormValue('ContragentType') === kind;
  }

  /** A second tap shows all kinds again. */
  protected selectContragentType({ Value }: SelectItemModel): void {
    // With kind 2 chosen, a tap on 2 writes null and a tap on 3 writes 3, so at most one kind is
    // chosen at a time.
    this.model.setFormValue('ContragentType', this.IsContragentTypeActive(Value) ? null : Value);
  }
}
