/** The kinds of changes to faster payments. A claim without a kind connects them. */
export enum IChangeType {
  /**
   * These codes travel in the claim as `changeTypeCode`, so another value here would change both
   * what is sent and how a received claim is recognized.
   */
  CHANGE_ACC = '1',
  ADD_NEW_ACC = '2',
  CHANGE_TSP_NAME = '3',
  CHANGE_TSP_ADDRESS = '4',
  CHANGE_ACTIVITY = '5',
  ADD_TSP = '6',
  DELETE_TSP = '7',
  CANCEL_SPB_SERVICE = '8',
}

/**
 * `Record` over the whole enum makes the compiler demand a title for each kind that is added.
 */
export const changeTitles: Record<IChangeType, string> = {
  [IChangeType.CHANGE_ACC]: 'Замена счёта',
  [IChangeType.ADD_NEW_ACC]: 'Подключение ещё одного счёта',
  [IChangeType.CHANGE_TSP_NAME]: 'Изменение названия торговой точки',
  [IChangeType.CHANGE_TSP_ADDRESS]: 'Изменение адреса торговой точки',
  [IChangeType.CHANGE_ACTIVITY]: 'Изменение вида деятельности торговой точки',
  [IChangeType.ADD_TSP]: 'Подключение торговой точки',
  [IChangeType.DELETE_TSP]: 'Отключение торговой точки',
  [IChangeType.CANCEL_SPB_SERVICE]: 'Отключение услуги СБП',
};
