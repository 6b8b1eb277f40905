/** The markup of the signs by letter code. `CurrencySignService` adds those that the bank's dictionary knows. */
export const CURRENCY_SIGN_OPTIONS: { Templates: Record<string, string> } = {
  Templates: {
    RUR: "<span class='currency rub'>₽</span>",
    RUB: "<span class='currency rub'>₽</span>",
    USD: "<span class='currency usd'>$</span>",
    EUR: "<span class='currency eur'>€</span>",
    CNY: "<span class='currency cny'>¥</span>",
    UAH: "<span class='currency uah'>₴</span>",
    AirMiles: "<span class='currency airmiles'>✈</span>",
    A98: "<span class='currency gold'>Au</span>",
    A99: "<span class='currency silver'>Ag</span>",
    A76: "<span class='currency platinum'>Pt</span>",
    Other: "<span class='currency other'>ед.</span>",
  },
};
