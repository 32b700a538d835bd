import { HttpContextToken } from '@angular/common/http';

/** Whatever is answered to such a request, it doesn't end the session. */
export const IS_OUTSIDE_SESSION = new HttpContextToken(() => false);

/** Such a request has a time limit of its own, and needs none from the app. */
export const HAS_TIME_LIMIT = new HttpContextToken(() => false);
