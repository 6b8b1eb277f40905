/** Takes the cabinet's tab bar away and brings it back; outside the cabinet there is none. */
export class BottomTabsService {
  static hideTabs(): void {
    document.querySelector('ion-tab-bar')?.classList.add('hide-tab');
  }

  static showTabs(): void {
    document.querySelector('ion-tab-bar')?.classList.remove('hide-tab');
  }
}
