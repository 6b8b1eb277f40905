import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { HintTextComponent } from './hint-text.component';

/**
 * Lets the user choose something on a map, such as an office. The page opens the map at `openMap` and writes the chosen place into the view
 * model.
 */
@Component({
  selector: 'select-in-map-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlFieldDirective, ControlLayoutComponent, HintMarkComponent, HintTextComponent, TranslatePipe],
  template: `
    @if (model) {
      <control-layout hideHint showsText [model]="model" [fieldId]="fieldId" [labelId]="fieldId + '-label'" [focused]="IsInputFocused">
        <button
          type="button"
          controlField
          [class.is-empty]="!place"
          [disabled]="model.Readonly || model.Disabled"
          (focus)="onfocus($event)"
          (blur)="onblur($event)"
          (click)="openMap.emit()"
        >
          {{ place || ('Выбрать на карте' | translate) }}
        </button>
        @if (model.Hint) {
          <hint-mark afterField [shown]="ShowHint" (toggle)="toggleShowHint()" (hover)="switchShowHint($event)" />
        }
        <hint-text belowField [hint]="model.Hint" [shown]="ShowHint" />
      </control-layout>
    }
  `,
  styles: `
    @use '../base/field';

    button {
      @include field.button;

      &.is-empty {
        color: var(--link);
      }
    }
  `,
})
export class SelectInMapFormControlComponent extends FormControlMobileComponent {
  @Output() readonly openMap = new EventEmitter<void>();

  /** The name of the chosen item, or the text that the form holds. */
  protected get place(): string {
    const { value } = this.model!.Control;
    return value?.Name ?? value?.Value ?? value ?? '';
  }
}
