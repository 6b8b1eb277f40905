/*
 * Shows the company's possible actions as checkboxes and hands every changed selection to the
 * shared FastActionsService. `toggle` does not touch the component's own lists: it calls `choose`
 * on the service, which saves the ids and makes `actions$` emit, and the subscription from
 * `ngOnInit` then refreshes `chosen`. While nothing has been saved, the service supplies the first
 * possible actions up to its limit, so boxes can be ticked before the user has tapped one.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, Subscription } from 'rxjs';

import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { FastAction } from './fast-action';
import { FastActionsService } from './fast-actions.service';

/** Lets the user choose the actions on the main page. Each choice is saved at once. */
@Component({
  selector: 'fast-actions-settings',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomCheckboxComponent, CustomIconComponent, LoadStateComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Быстрые действия">
      <kw-load-state emptyText="Для вашей компании пока нет быстрых действий" [loading]="!possible" [empty]="!possible?.length">
        <p>{{ 'Выберите до {{count}} действий для главной страницы' | translate: { count: service.limit } }}</p>
        <app-container-with-shadow>
          @for (action of possible; track action.id) {
            <app-custom-checkbox [selected]="isChosen(action)" [class.full]="isFull && !isChosen(action)" (click)="toggle(action)">
              <app-custom-icon color="var(--brand)" width="24" height="24" [name]="action.icon" />
              {{ action.title | translate }}
            </app-custom-checkbox>
          }
        </app-container-with-shadow>
      </kw-load-state>
    </app-page>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
      color: var(--text-muted);
    }

    app-custom-checkbox {
      display: block;
    }

    app-custom-icon {
      margin-right: var(--space-2);
    }

    .full {
      opacity: 0.5;
    }
  `,
})
export class FastActionsSettingsComponent implements OnInit, OnDestroy {
  /** Undefined until the company's possible actions are known. */
  possible?: FastAction[];
  chosen: FastAction[] = [];

  private _actions?: Subscription;

  constructor(protected readonly service: FastActionsService) {}

  get isFull(): boolean {
    // With the limit of 4, three chosen actions leave room for one more, and a fourth makes the
    // template dim the boxes that are not chosen.
    return this.chosen.length >= this.service.limit;
  }

  ngOnInit(): void {
    // combineLatest waits until both streams have emitted, so `possible` and `chosen` are first
    // set together.
    this._actions = combineLatest([this.service.possible$, this.service.actions$]).subscribe(([possible, chosen]) => {
      this.possible = possible;
      this.chosen = chosen;
    });
  }

  ngOnDestroy(): void {
    this._actions?.unsubscribe();
  }

  isChosen(action: FastAction): boolean {
    // Compares by identity, not by id. This works because the service builds `actions$` by
    // filtering the very objects that `possible$` emits.
    return this.chosen.includes(action);
  }

  toggle(action: FastAction): void {
    // Passes on a new array instead of changing `chosen`. When the list is full, a tap on an
    // unchosen action does nothing, but unticking still works: 4 chosen actions become 3.
    if (this.isChosen(action)) this.service.choose(this.chosen.filter((other) => other !== action));
    else if (!this.isFull) this.service.choose([...this.chosen, action]);
  }
}
