/*
 * Puts the states of kw-load-state next to each other: loading, failed, empty, and empty with its
 * own icon, text and button, where the button is projected through the whenEmpty attribute.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'load-state-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, DevStateComponent, LoadStateComponent],
  template: `
    <dev-state name="Ожидание"><kw-load-state loading [quantity]="2" /></dev-state>
    <dev-state name="Сбой, «Повторить» загружает заново">
      <kw-load-state [failed]="failed" (retry)="failed = false"><p>Содержание</p></kw-load-state>
    </dev-state>
    <dev-state name="Ничего нет"><kw-load-state empty /></dev-state>
    <dev-state name="Ничего нет, но можно добавить">
      <kw-load-state empty emptyIcon="contragents" emptyText="Здесь будут люди, к которым банк может обратиться по делам компании">
        <app-custom-button whenEmpty>Добавить контактное лицо</app-custom-button>
      </kw-load-state>
    </dev-state>
  `,
})
export class LoadStateShowcaseComponent {
  /**
   * Starts as a failure. The retry event sets it to false, after which the projected content can
   * take the place of the error; nothing sets it back, so seeing the failure again needs a new
   * instance.
   */
  protected failed = true;
}
