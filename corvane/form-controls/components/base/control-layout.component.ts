import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { TranslatePipe } from '@ngx-translate/core';

import { ValidationMessagesComponent } from 'corvane/form-controls/components/messages/validation-messages.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';

/**
 * The layout that all controls share: label, hint marker, the box with the field, messages.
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
  /** The id of the field that the label names. A group of fields leaves it out and refers to the label by `labelId`; a button that shows its value has both. */
  @Input() fieldId?: string;
  @Input() labelId?: string;
  @Input() labelName?: string;
  @Input({ transform: booleanAttribute }) focused = false;
  /** Without a box of its own: checkboxes, switches, radio groups. */
  @Input({ transform: booleanAttribute }) plain = false;
  /** The web style translates the label and draws its own hint marker. */
  @Input({ transform: booleanAttribute }) web = false;
  /** The mark of a required field also where the form doesn't require it. */
  @Input({ transform: booleanAttribute }) asterisk = false;
  @Input({ transform: booleanAttribute }) hideLabel = false;
  @Input({ transform: booleanAttribute }) hideHint = false;
  @Input({ transform: booleanAttribute }) hideMessages = false;

  get hasLabel(): boolean {
    return this.model.ShowLabel && !!this.model.Label && !this.hideLabel;
  }

  /** Only a box has room for the label. */
  get isFloating(): boolean {
    return this.model.FloatLabelMode && this.hasLabel && !this.plain;
  }

  get hasMessages(): boolean {
    return this.model.ShowMessage && !this.hideMessages;
  }

  get messagesId(): string | null {
    return this.fieldId && this.hasMessages ? `${this.fieldId}-messages` : null;
  }

  get hasValue(): boolean {
    const value = this.model.Control.value;
    return value !== null && value !== undefined && value !== '';
  }

  get isWrong(): boolean {
    return this.model.Control.invalid && this.model.Control.touched && !this.model.Readonly;
  }

  /** What a screen reader says for a field without a visible label. */
  get accessibleName(): string | null {
    return this.hasLabel ? null : this.model.Label || this.model.Placeholder || null;
  }

  /** A button would lose its value to the label, so it is named by both. */
  get labelledBy(): string | null {
    return this.labelId && this.fieldId && this.hasLabel ? `${this.labelId} ${this.fieldId}` : null;
  }

  get hintPlace(): 'label' | 'field' | 'box' | undefined {
    if (!this.model.Hint || this.hideHint) return undefined;
    if (this.model.HintPosition === HintPosition.WITHIN) return this.plain ? undefined : 'box';
    return this.model.HintPosition === HintPosition.RIGHT || this.model.FloatLabelMode ? 'field' : 'label';
  }
}
