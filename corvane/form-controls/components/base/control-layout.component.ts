import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { ValidationMessagesComponent } from 'corvane/form-controls/components/messages/validation-messages.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';

/**
 * The common layout of all controls: a box with label and field, the hint marker and the messages. The label stands in the empty field and
 * moves to the top of the box when the field holds something. Controls without a box have the label above them.
 * Content marked `afterField` stands beside the box, `belowField` between the box and the messages.
 */
@Component({
  selector: 'control-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomHintComponent, HintComponent, NgTemplateOutlet, TranslatePipe, ValidationMessagesComponent],
  templateUrl: './control-layout.component.html',
  styleUrl: './control-layout.component.scss',
})
export class ControlLayoutComponent {
  @Input({ required: true }) model!: FormControlViewModel;
  /**
   * The id of the field, for its label. A group of fields has none and refers to the label by `labelId`; a button that shows its value uses
   * both.
   */
  @Input() fieldId?: string;
  @Input() labelId?: string;
  @Input() labelName?: string;
  @Input({ transform: booleanAttribute }) focused = false;
  /** The field shows a text even when it is empty. */
  @Input({ transform: booleanAttribute }) showsText = false;
  /** For controls without a box: checkboxes, switches, radio groups. */
  @Input({ transform: booleanAttribute }) plain = false;
  /** Fields in the web style draw their own hint marker. */
  @Input({ transform: booleanAttribute }) web = false;
  /** Marks the field as required even when the form doesn't require it. */
  @Input({ transform: booleanAttribute }) asterisk = false;
  @Input({ transform: booleanAttribute }) hideLabel = false;
  @Input({ transform: booleanAttribute }) hideHint = false;
  @Input({ transform: booleanAttribute }) hideMessages = false;

  constructor(private readonly _translate: TranslateService) {}

  get hasLabel(): boolean {
    return this.model.ShowLabel && !!this.model.Label && !this.hideLabel;
  }

  /** Whether the label belongs into the field. It doesn't when the empty field shows another text. */
  get isFloating(): boolean {
    const isFree = this.model.FloatLabelMode || (!this.showsText && !this.model.Placeholder);
    return this.hasLabel && !this.plain && isFree;
  }

  /** Whether the label stands in the field now, as the field is empty. */
  get isLabelDown(): boolean {
    const isEmpty = !this.focused && !this.hasValue && !this.showsText;
    return isEmpty && (this.isFloating || !this.model.Placeholder);
  }

  get hasMessages(): boolean {
    return this.model.ShowMessage && !this.hideMessages;
  }

  get messagesId(): string | null {
    return this.fieldId && this.hasMessages ? `${this.fieldId}-messages` : null;
  }

  get hasValue(): boolean {
    const value = this.model.Control.value;
    return value !== null && value !== undefined && value.length !== 0;
  }

  get isWrong(): boolean {
    return this.model.Control.invalid && this.model.Control.touched && !this.model.Readonly;
  }

  /** The name for screen readers when the field has no visible label. */
  get accessibleName(): string | null {
    const name = this.model.Label || this.model.Placeholder;
    return this.hasLabel || !name ? null : this._translate.instant(name);
  }

  /** A button is named by its label and its value, as the label alone would replace the value. */
  get labelledBy(): string | null {
    return this.labelId && this.fieldId && this.hasLabel ? `${this.labelId} ${this.fieldId}` : null;
  }

  get hintPlace(): 'label' | 'field' | 'box' | undefined {
    if (!this.model.Hint || this.hideHint) return undefined;
    if (this.model.HintPosition === HintPosition.WITHIN) return this.plain ? undefined : 'box';
    if (this.model.HintPosition !== HintPosition.TOP || this.model.FloatLabelMode) return 'field';
    // A hint marker beside a label inside the field would take taps that are meant for the field.
    return this.plain ? 'label' : 'box';
  }
}
