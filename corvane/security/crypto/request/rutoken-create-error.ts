/** Why a request can't tell which token is meant. */
export enum RutokenCreateError {
  not_found = 'Токен не найден. Подключите его к телефону',
  more_then_one = 'Подключено несколько токенов. Оставьте один',
}
