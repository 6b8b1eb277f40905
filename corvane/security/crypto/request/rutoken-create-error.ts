/** The errors when it isn't clear which token should be used. */
export enum RutokenCreateError {
  not_found = 'Токен не найден. Подключите его к телефону',
  more_then_one = 'Подключено несколько токенов. Оставьте один',
}
