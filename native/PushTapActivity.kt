package club.corvida.app

import android.app.Activity
import android.content.Intent
import android.os.Bundle
import expo.modules.notifications.notifications.NotificationManager

/**
 * Starts when the member taps a notification of Google's push service, and passes its details on to
 * `expo-notifications`. `MainActivity` can't do that: when the system has ended the app to free memory, it starts
 * that activity again with the intent of its first start. The tapped notification would be lost, and one that was
 * tapped long ago would be opened again.
 */
class PushTapActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    val details = intent.extras
    if (details != null && details.containsKey("google.message_id"))
      NotificationManager.onNotificationResponseFromExtras(details)
    startActivity(
      Intent(this, MainActivity::class.java)
        .setAction(Intent.ACTION_MAIN)
        .addCategory(Intent.CATEGORY_LAUNCHER)
        .addFlags(Intent.FLAG_ACTIVITY_NEW_TASK)
    )
    finish()
  }
}
