/*
 * Shows buttons, chips, checkboxes and toggles in the states that differ in look. The chips and
 * the first checkbox can be tried out: a click changes `chosen` or `checked`, and the template
 * passes the new value back to the component. The toggles get form controls instead, which hold
 * their value themselves. Nothing is saved, so a reload brings back the initial states.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomToggleComponent } from 'corvane/mobile/custom-toggle/custom-toggle.component';
import { DisabledComponent } from 'corvane/mobile/disabled/disabled.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * The loop draws each type in three sizes and once more disabled, so that a row can be compared at
 * a glance. The long caption among the app's buttons shows what happens to text that doesn't fit
 * on one line.
 */
@Component({
  selector: 'buttons-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    CustomCheckboxComponent,
    CustomChipComponent,
    CustomToggleComponent,
    DevStateComponent,
    DisabledComponent,
    KwUiButtonComponent,
  ],
  template: `
    <dev-state name="Из модели, во всю ширину"><kw-ui-button fullSize [model]="model" /></dev-state>
    <dev-state name="Идёт отправка"><kw-ui-button fullSize loading [model]="model" /></dev-state>
    <dev-state name="Недоступна"><kw-ui-button fullSize [enabled]="false" [model]="model" /></dev-state>
    @for (type of types; track type) {
      <dev-state [name]="type">
        <div class="row" [class.dark]="type === 'inversion'">
          <kw-ui-button [type]="type">Далее</kw-ui-button>
          <kw-ui-button size="s" [type]="type">Далее</kw-ui-button>
          <kw-ui-button size="xs" [type]="type">Далее</kw-ui-button>
          <kw-ui-button size="s" [type]="type" [enabled]="false">Нельзя</kw-ui-button>
        </div>
      </dev-state>
    }
    <dev-state name="Со знаком">
      <div class="row">
        <kw-ui-button type="secondary" size="s" withIcon="right" cssClass="ui-btn-secondary_plus">Добавить счёт</kw-ui-button>
        <kw-ui-button type="secondary" size="s" cssClass="ui-btn-secondary_exchange">Обменять</kw-ui-button>
      </div>
    </dev-state>
    <dev-state name="Кнопки приложения">
      <div class="column">
        <app-custom-button>Продолжить</app-custom-button>
        <app-custom-button type="secondary">Отмена</app-custom-button>
        <app-custom-button type="outline">Сохранить как шаблон без отправки в банк на исполнение</app-custom-button>
        <app-custom-button disabled>Продолжить</app-custom-button>
      </div>
    </dev-state>
    <dev-state name="Выбор">
      <div class="row">
        @for (chip of chips; track chip) {
          <app-custom-chip [label]="chip" [isActive]="chip === chosen" [badge]="chip === 'Черновики' ? 12 : null" (click)="chosen = chip" />
        }
        <app-custom-chip label="Период" withArrow />
      </div>
    </dev-state>
    <dev-state name="Отметки">
      <app-custom-checkbox [selected]="checked" (click)="checked = !checked">Платёжные поручения</app-custom-checkbox>
      <app-custom-checkbox>Выписки</app-custom-checkbox>
      <app-custom-checkbox type="single" selected>Один раз</app-custom-checkbox>
      <app-custom-checkbox type="single">Каждый месяц</app-custom-checkbox>
    </dev-state>
    <dev-state name="Переключатели">
      <div class="row">
        <app-custom-toggle aria-label="Уведомления" [control]="on" />
        <app-custom-toggle aria-label="Уведомления" [control]="off" />
        <app-custom-toggle aria-label="Уведомления" [control]="locked" />
      </div>
    </dev-state>
    <dev-state name="Недоступный блок">
      <app-disabled><app-custom-checkbox selected>Стоимость пакета</app-custom-checkbox></app-disabled>
    </dev-state>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
      align-items: center;
    }

    .dark {
      padding: var(--space-4);
      background: var(--brand);
      border-radius: var(--radius-l);
    }

    .column {
      display: grid;
      gap: var(--space-3);
    }
  `,
})
export class ButtonsShowcaseComponent {
  /**
   * Shared by the first three states. What sets them apart, `loading` and `enabled`, is passed
   * beside the model, so the model itself stays the same.
   */
  protected readonly model = new ButtonViewModel('save_and_sign', 'Отправить', 10);
  /**
   * Six types with four buttons each make 24 buttons. 'inversion' is also compared in the template
   * to put the brand colour behind its row, so renaming it here alone would lose that background.
   */
  protected readonly types = ['primary', 'secondary', 'tertiary', 'plain', 'inversion', 'link'];
  /**
   * The text is label, key and value at once. 'Черновики' is also compared in the template and
   * gets the badge 12, while the others get null.
   */
  protected readonly chips = ['Все', 'Исходящие', 'Черновики'];
  /**
   * Must equal one of `chips` for a chip to be active at the start. As it holds a single value,
   * choosing one chip releases the other; 'Период' has no click handler and stays out of the
   * choice.
   */
  protected chosen = 'Все';
  /**
   * Only the first checkbox is bound to it; the others have no click handler here.
   */
  protected checked = true;
  /**
   * Each toggle has its own control, as a shared one would switch them together.
   */
  protected readonly on = new FormControl(true);
  protected readonly off = new FormControl(false);
  /**
   * Reactive forms take the disabled state from the control, so it is set here and not in the
   * template. The value is true, which gives a toggle that is on but can't be switched.
   */
  protected readonly locked = new FormControl({ value: true, disabled: true });
}
