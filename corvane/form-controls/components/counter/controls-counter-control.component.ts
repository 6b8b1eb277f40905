/*
 * Draws a sentence and a progress bar from the model's two counts, and nothing at all without a
 * model or with a total of 0.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormControlCounterModel } from 'corvane/core/forms/counter/form-control-counter.model';

/** Shows how much of a long form the user has filled in. */
@Component({
  selector: 'controls-counter-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (model?.Total) {
      <p [id]="id">
        <b>{{ model!.Filled }} {{ 'из' | translate }} {{ model!.Total }}</b> {{ 'обязательных полей заполнено' | translate }}
      </p>
      <progress [value]="model!.Filled" [max]="model!.Total" [attr.aria-labelledby]="id"></progress>
    }
  `,
  styleUrl: './controls-counter-control.component.scss',
})
export class ControlsCounterControlComponent {
  /**
   * Shared by all instances, so each gets an id of its own, the first `controls-counter-1`. It
   * ties the bar to its sentence.
   */
  private static _lastId = 0;

  @Input() model?: FormControlCounterModel | null;
  protected readonly id = `controls-counter-${++ControlsCounterControlComponent._lastId}`;
}
