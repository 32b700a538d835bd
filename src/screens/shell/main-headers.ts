import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '../../messages/translate-pipe';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { ViewSlot } from '../../navigation/view-slot';
import { registerIcons } from '../../ui/icons';

/** The frame of every screen behind the sign-in: the header, and the place for the screen. */
@Component({
  selector: 'app-main-headers',
  imports: [IonHeader, IonIcon, IonTitle, IonToolbar, TranslatePipe, ViewSlot],
  templateUrl: './main-headers.html',
})
export class MainHeadersController {
  protected readonly transition = inject(TransitionService);
  private readonly texts = inject(Texts);

  constructor() {
    registerIcons();
  }

  /** Word by word: a word that is a text key is translated, any other stands as it is. */
  protected title(): string {
    const title = this.transition.currentView()?.title ?? '';
    return title
      .split(' ')
      .map((word) => this.texts.translate(word))
      .join(' ');
  }
}
