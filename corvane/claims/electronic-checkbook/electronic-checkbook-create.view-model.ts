import { ElectronicCheckbookActionType } from './data/enums/electronic-checkbook-action-type.enum';

/** A claim that connects the electronic checkbook to an account or disconnects it. */
export class ElectronicCheckbookCreateViewModel {
  accId = '';

  constructor(readonly ActionType: ElectronicCheckbookActionType) {}
}
