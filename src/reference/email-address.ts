/** The whole text is one address. Capitals don't count. */
export const EMAIL_ADDRESS =
  /^[a-z\d`!#$%&'*+/=?^_{|}~.-]+@[a-z\d](?:[a-z\d-]*[a-z\d])?(?:\.[a-z\d](?:[a-z\d-]*[a-z\d])?)*$/i;
