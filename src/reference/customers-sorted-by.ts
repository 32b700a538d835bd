/** By what a partner's customers are sorted. The names are also those of the texts. */
export enum CustomersSortedBy {
  NEAREST_LICENSE_EXPIRATION_DATE = 'NEAREST_LICENSE_EXPIRATION_DATE',
  ACTIVE_ALARMS = 'ACTIVE_ALARMS',
  TOTAL_LICENSES = 'TOTAL_LICENSES',
  CUSTOMER_ACCOUNT_NAME = 'CUSTOMER_ACCOUNT_NAME',
}
