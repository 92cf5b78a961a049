import { bootstrapApplication } from '@angular/platform-browser';
import { MyAppComponent } from './app/app.component';

void bootstrapApplication(MyAppComponent);
